/*
 * Derives the orientation anew at each call from the current screen size; only a width below the
 * height is Portrait, so a square counts as LandscapeLeft.
 */
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

public enum DeviceOrientation
{
    Portrait = 1,
    LandscapeLeft = 3,
}

public static class InputUtils
{
    /// <summary>A window is never turned: its shape decides.</summary>
    public static DeviceOrientation GetOrientation()
    {
        var screen = DrawingSystem.Of(Current.World).ScreenSize;
        return screen.Width < screen.Height ? DeviceOrientation.Portrait : DeviceOrientation.LandscapeLeft;
    }
}
