using System.Numerics;

namespace Velmor.Engine;

/// <summary>How the size of a canvas follows the screen.</summary>
public enum ScaleMode
{
    /// <summary>The canvas is never smaller than the reference resolution: a screen of another shape adds room at its sides.</summary>
    Expand,
    /// <summary>The canvas is never larger than the reference resolution: a screen of another shape cuts its sides.</summary>
    Shrink,
    /// <summary>Between the width (0) and the height (1) as <see cref="CanvasScaler.Match"/> says.</summary>
    Match,
    /// <summary>One unit stays one pixel.</summary>
    Pixels,
}

/// <summary>Lets a topmost canvas keep its proportions on every screen.</summary>
public sealed class CanvasScaler : Component
{
    /// <summary>The size that the canvas was laid out for.</summary>
    [Setting] public Vector2 ReferenceResolution { get; set; } = new(1920, 1080);

    [Setting] public ScaleMode Mode { get; set; }

    [Setting] public float Match { get; set; }

    internal float FactorFor(Vector2 screen)
    {
        var ratio = screen / ReferenceResolution;
        return Mode switch
        {
            ScaleMode.Expand => MathF.Min(ratio.X, ratio.Y),
            ScaleMode.Shrink => MathF.Max(ratio.X, ratio.Y),
            // Halfway between half and double size is the size itself: the middle is taken of the powers.
            ScaleMode.Match => MathF.Pow(ratio.X, 1f - Match) * MathF.Pow(ratio.Y, Match),
            _ => 1f,
        };
    }
}
