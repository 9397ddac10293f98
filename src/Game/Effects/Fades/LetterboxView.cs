using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Bars that grow from the upper and the lower edge, each with a soft inner edge.</summary>
public sealed class LetterboxView : Component
{
    /// <summary>The full height of a bar, in units of the canvas.</summary>
    public const float SCREEN_FADE_H1 = 108;

    /// <summary>The full height of a soft edge.</summary>
    public const float SCREEN_FADE_H2 = 18;

    /// <summary>A bar reaches this far over the screen's edge and under its soft edge, so that no gap shows at either.</summary>
    const float Overlap = 1;

    [Setting] Image topBar = null!;
    [Setting] Image topEdge = null!;
    [Setting] Image bottomBar = null!;
    [Setting] Image bottomEdge = null!;
    [Setting] VerticalGradient gradientColor1 = null!;
    [Setting] VerticalGradient gradientColor3 = null!;

    internal void Draw(FadeManager.CScreenFade slot, float screenWidth)
    {
        Owner.Active = true;
        var color = slot.Shade;
        var depth = MathF.Truncate(color.A * SCREEN_FADE_H1);
        var bar = new Vector2(screenWidth, depth + 2 * Overlap);
        var edge = new Vector2(screenWidth, MathF.Truncate(color.A * SCREEN_FADE_H2));
        FadeManager.SetImageInfo(topBar, new(0, Overlap), bar, color);
        FadeManager.SetImageInfo(topEdge, new(0, -depth), edge, color);
        FadeManager.SetImageInfo(bottomBar, new(0, -Overlap), bar, color);
        FadeManager.SetImageInfo(bottomEdge, new(0, depth), edge, color);
        gradientColor1.Top = color;
        gradientColor1.Bottom = color.WithAlpha(0);
        gradientColor3.Top = color.WithAlpha(0);
        gradientColor3.Bottom = color;
    }
}
