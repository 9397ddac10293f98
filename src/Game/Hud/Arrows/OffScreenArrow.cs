using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Hud;

/// <summary>A face at the edge of the screen, in a frame that points to its member.</summary>
public sealed class OffScreenArrow : UiComponent
{
    const float GlowSpeed = 3;

    static readonly int TintProgress = ShaderProperty.Id("_TintProgress");

    /// <summary>The frame and its shadow; unturned they point up.</summary>
    [Setting] Transform[] turningParts = [];

    [Setting] Image face = null!;

    Material? glow;

    public void SetFace(Sprite? sprite) => face.Sprite = sprite;

    internal void Show(ArrowPlacement placement)
    {
        Owner.Active = true;
        Rect.AnchoredPosition = placement.Position;
        var angle = MathF.Atan2(placement.Direction.Y, placement.Direction.X) - MathF.PI / 2;
        foreach (var part in turningParts) part.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        face.Material = glow = face.Material?.Copy();
    }

    protected override void OnFrame() => glow?.SetFloat(TintProgress, 1 - MathF.Abs((float)(World.Clock.RealTime * GlowSpeed % 2) - 1));

    protected override void OnDestroyed()
    {
        glow?.Destroy();
        base.OnDestroyed();
    }
}
