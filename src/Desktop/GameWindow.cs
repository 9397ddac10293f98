using Velmor.Engine;
using Velmor.Game.Effects;

namespace Velmor.Desktop;

/// <summary>The window as the player has chosen it: whether it fills the screen, and how fine its picture is.</summary>
sealed class GameWindow(SdlWindow window, Preferences preferences, bool isQuick)
{
    public const string Title = "Velmor";

    const string FullScreenPreference = "window.fullScreen";
    const int FewestLines = 180;
    const int MostLines = 2160;

    /// <summary>As a number of lines: as many as the window has.</summary>
    const int FollowsWindow = 0;

    /// <summary>The picture is made anew only when the player has stopped pulling at the window for this many frames.</summary>
    const int SettlingFrames = 6;

    public static readonly PixelSize FirstSize = new(1280, 720);

    readonly int lines = preferences.Get("window.lines", isQuick ? FollowsWindow : FirstSize.Height);

    bool wasFullScreen;
    PixelSize lastSize;
    int framesAtRest;

    PixelSize PictureSize
    {
        get
        {
            var wanted = lines == FollowsWindow ? Math.Min(window.Size.Height, window.Size.Width * 9 / 16) : lines;
            var height = Math.Clamp(wanted, FewestLines, MostLines);
            return new(height * 16 / 9, height);
        }
    }

    public void Open(Picture? icon)
    {
        if (icon is not null) window.SetIcon(icon);
        if (preferences.Get(FullScreenPreference, false)) window.FullScreen = true;
        wasFullScreen = window.FullScreen;
        window.DrawingSize = PictureSize;
    }

    /// <summary>Once a frame.</summary>
    public void Follow()
    {
        if (window.FullScreen != wasFullScreen)
        {
            wasFullScreen = !wasFullScreen;
            preferences.Set(FullScreenPreference, wasFullScreen);
            preferences.Save();
        }

        framesAtRest = window.Size == lastSize ? framesAtRest + 1 : 0;
        lastSize = window.Size;
        if (framesAtRest != SettlingFrames || PictureSize == window.DrawingSize) return;
        window.DrawingSize = PictureSize;
        ResolutionConverter.Instance?.ReApply();
    }
}
