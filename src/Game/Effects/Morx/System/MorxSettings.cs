using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Sets the rate in which the runtime's step is counted, for scenes that show effects by themselves.</summary>
public sealed class MorxSettings : Component
{
    [Setting] public int FrameRate = 60;

    /// <summary>The screen's size with its longer side brought to this length.</summary>
    public static PixelSize Fitted(PixelSize screen, int longerSide)
    {
        var longer = Math.Max(screen.Width, screen.Height);
        return new(screen.Width * longerSide / longer, screen.Height * longerSide / longer);
    }

    public void ChangeResolutions(int longerSide)
    {
        var drawing = DrawingSystem.Of(World);
        drawing.ScreenSize = Fitted(drawing.ScreenSize, longerSide);
    }

    protected override void OnCreated() => MorxSystem.UpdateFrameRate = FrameRate;
}
