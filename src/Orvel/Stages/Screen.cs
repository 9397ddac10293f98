using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Stages;

/// <summary>Fades, menus and the title: what lies over the picture of the world.</summary>
sealed unsafe class Screen(Core core)
{
    const int Menu = 1, Messages = 2, Ring = 4, PauseMenu = 16, Minimap = 32;
    const int Fill = 2, Bars = 3;

    /// <summary>Everything at once: the client lays its HUD out anew only when the minimap's bit changes.</summary>
    public void ShowMenus(bool canFight) =>
        core.Client.Call(FuncVI.SetMenuDisp, Menu | Messages | PauseMenu | Minimap | (canFight ? Ring : 0));

    /// <summary>Hearts follow the hit points at all times; the button to skip shows in scenes.</summary>
    public void LetSkip(bool allowed)
    {
        const int Hearts = 1, SkipButton = 2;
        core.Client.Call(FuncVII.ControlUI, Hearts, 1);
        core.Client.Call(FuncVII.ControlUI, SkipButton, allowed ? 1 : 0);
    }

    public void HideMenus() => core.Client.Call(FuncVI.SetMenuDisp, Messages);

    public void FadeOut(int frames) => Fade(Fill, true, frames, default);

    public void Fade(bool away, int frames, Colour colour) => Fade(Fill, away, frames, colour);

    public void ShowBars(bool shown, int frames) => Fade(Bars, shown, frames, default);

    /// <summary>Whether a fade is still moving.</summary>
    public bool IsFading => core.Client.Call(FuncIV.GetScreenFadeExecutingBit) != 0;

    public void OpenTitle()
    {
        fixed (byte* scene = "Title"u8)
            core.Client.Call(FuncVT.LoadScene, scene);
    }

    void Fade(int slot, bool away, int frames, Colour colour)
    {
        var fade = new ScreenFadeParam
        {
            fadeType = slot, fadeOut = away ? 1 : 0, frame = frames,
            red = colour.Red, green = colour.Green, blue = colour.Blue, alpha = 255,
        };
        core.Client.Call(FuncVP.SetScreenFade, ref fade);
    }
}
