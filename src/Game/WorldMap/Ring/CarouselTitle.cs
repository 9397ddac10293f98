using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>Keeps a title with its slot in the ring's picture: large and at the model's foot in front, small and above it behind.</summary>
public sealed class CarouselTitle : Component
{
    const float SmallestScale = 0.52f;

    /// <summary>In units of the models.</summary>
    const float Lift = 14.5f;

    // In parts of the way from the front to the back.
    const float ShrunkAt = 0.19f;
    const float LiftedAt = 0.6f;

    [Setting] Camera camera = null!;
    [Setting] SceneObject slot = null!;

    internal UiRect Plate => Owner.Children[0].Get<UiRect>()!;

    protected override void OnLateFrame()
    {
        var place = slot.Transform;
        var depth = (1 + Vector3.Normalize(place.Position - slot.Parent!.Transform.Position).Z) / 2;
        var lifted = Math.Clamp((depth - ShrunkAt) / (LiftedAt - ShrunkAt), 0, 1);
        var seen = camera.WorldToViewport(place.Position + place.Up * Lift * lifted);

        var rect = Get<UiRect>()!;
        rect.AnchorMin = rect.AnchorMax = new Vector2(seen.X, seen.Y);
        rect.AnchoredPosition = Vector2.Zero;
        Transform.LocalScale = new Vector3(float.Lerp(1, SmallestScale, MathF.Min(depth / ShrunkAt, 1)));
    }
}
