using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;

namespace Velmor.Orvel.Senses;

/// <summary>Fades, tints and the title: what lies over the picture of the world.</summary>
sealed unsafe class Screen(Core core)
{
    const int Cross = 0, Filter = 1, Fill = 2, Bars = 3;

    bool hasBars, isBlurred;

    /// <summary>The last fill that was asked for hides the picture.</summary>
    public bool IsDark { get; private set; }

    /// <summary>Whether the picture is still coming out of a fill or a cross-fade.</summary>
    public bool IsClearing => (core.Client.Call(FuncIV.GetScreenFadeExecutingBit) & (1 << Cross | 1 << Fill)) != 0;

    public void Fade(bool away, int frames, Colour colour = default) => Start(Describe(Fill, away, frames, colour));

    /// <summary>A circle closes on the player's member, or opens from it.</summary>
    public void Spot(bool away, int frames)
    {
        const int OnTarget = 1;
        const float Chest = 7;
        var fade = Describe(Fill, away, frames, default);
        fade.type = OnTarget;
        fade.height = Chest;
        fade.target = (nint)(&core.World.Party.Own.Shared->m_pos);
        Start(fade);
    }

    /// <summary>The picture of this frame fades away over those that follow.</summary>
    public void CrossFade(int frames) => Start(Describe(Cross, false, frames, new Colour(255, 255, 255)));

    /// <summary>Colours the picture from top to bottom; mode 1 veils, 2 adds, 3 darkens, 4 multiplies.</summary>
    public void Tint(int mode, Colour top, Colour bottom, byte strength)
    {
        // As a fade out it would count as running for ever, also after its end.
        var fade = Describe(Filter, away: false, 1, top);
        fade.type = mode;
        (fade.red2, fade.green2, fade.blue2) = (bottom.Red, bottom.Green, bottom.Blue);
        fade.alpha = fade.alpha2 = strength;
        Start(fade);
    }

    public void EndTint() => core.Client.Call(FuncVII.SetFadeSetting, Filter, 0);

    public void Blur(bool on)
    {
        isBlurred = on;
        var blur = new SetBlurParam { iUseFlg = on ? 1 : 0, iFadeOutFrame = 15, fAlpha = 0.6f, iAlwaysFlg = 1 };
        core.Client.Call(FuncVP.SetBlur, ref blur);
    }

    public void ShowBars(bool shown, int frames)
    {
        hasBars = shown;
        Start(Describe(Bars, shown, frames, default));
    }

    public void Sepia(bool on) => core.Client.Call(FuncVI.SetSepiaFilter, on ? 1 : 0);

    public void Rain(bool on)
    {
        var rain = new RainFilterParam { Flg = on ? 1 : 0, Fade = 1, Intensity = 1, Size = 1, Speed = 1 };
        core.Client.Call(FuncVP.SetRainFilter, ref rain);
    }

    /// <summary>Blurs what is nearer or farther than a place; without one all is sharp.</summary>
    public void Focus(Vector3? place)
    {
        var depth = new DepthOfFieldParam { times = place == null ? 0 : 2, nearZ = 20, farZ = 400, focusPos = place ?? default };
        core.Client.Call(FuncVP.SetDoF, ref depth);
    }

    /// <summary>A script that is left in its middle must not hand its filters and bars on. The fill stays for the next to lift.</summary>
    public void Clear()
    {
        EndTint();
        Sepia(false);
        Rain(false);
        Focus(null);
        if (isBlurred) Blur(false);

        // A fade of no frames would leave them standing.
        if (hasBars) ShowBars(false, frames: 1);
    }

    public void OpenTitle()
    {
        fixed (byte* scene = "Title"u8)
            core.Client.Call(FuncVT.LoadScene, scene);
    }

    static ScreenFadeParam Describe(int slot, bool away, int frames, Colour colour) => new()
    {
        fadeType = slot, fadeOut = away ? 1 : 0, frame = frames,
        red = colour.Red, green = colour.Green, blue = colour.Blue, alpha = 255,
    };

    void Start(ScreenFadeParam fade)
    {
        if (fade.fadeType == Fill) IsDark = fade.fadeOut != 0;
        if (fade is { fadeType: Fill, fadeOut: 0 } && !hasBars) core.Sound.RestoreFootsteps();
        core.Client.Call(FuncVP.SetScreenFade, ref fade);
    }
}
