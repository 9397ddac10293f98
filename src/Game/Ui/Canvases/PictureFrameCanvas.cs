using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Keeps of a decorated frame only the pieces that cover the room which a screen of another shape adds.</summary>
public sealed class PictureFrameCanvas : UiComponent
{
    /// <summary>Up to this many units of added room are covered by plain black.</summary>
    const float Sliver = 4;

    /// <summary>Above and below the picture.</summary>
    [Setting] SceneObject[] verticalFrames = [];

    /// <summary>To its left and right.</summary>
    [Setting] SceneObject[] horizontalFrames = [];

    protected override void OnLateFrame()
    {
        var surplus = Rect.Size - Get<CanvasScaler>()!.ReferenceResolution;
        if (surplus == Vector2.Zero) Owner.Destroy();
        else if (surplus.X > 0) Keep(horizontalFrames, verticalFrames, surplus.X);
        else Keep(verticalFrames, horizontalFrames, surplus.Y);
        Destroy();
    }

    static void Keep(SceneObject[] kept, SceneObject[] dropped, float surplus)
    {
        foreach (var frame in dropped) frame.Destroy();
        if (surplus > Sliver) return;
        foreach (var frame in kept)
        {
            foreach (var decoration in frame.Children) decoration.Destroy();
            frame.Get<Image>()?.Color = Color.Black;
        }
    }
}
