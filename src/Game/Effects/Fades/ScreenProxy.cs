/*
 * Copies each parameter block out of the core's memory through a raw pointer and hands it to
 * FadeManager. A screen fade may first start or end the fade of the footsteps, depending on its
 * type, its direction and the running script.
 */
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sound;

namespace Velmor.Game.Effects;

/// <summary>The core's orders for fades and the blur.</summary>
public static unsafe class ScreenProxy
{
    public static void SetScreenFade(nint ptr)
    {
        var param = *(ScreenFadeParam*)ptr;
        // The test reads type, not the slot number in fadeType; orders with another type leave the
        // footsteps alone.
        if (param.type is 0 or 1) FadeFootsteps(param.fadeOut != 0, OrvelEngine.Instance?.GetCurrentScriptName() ?? "");
        FadeManager.Require()?.BeginFade(param);
    }

    public static int GetScreenFadeExecutingBit() => FadeManager.GetScreenFadeExecutingBit();

    public static void SetScreenFadeSetting(int fadeType, int setting) => FadeManager.SetScreenFadeSetting(fadeType, setting);

    public static void SetBlur(nint ptr)
    {
        var blur = *(SetBlurParam*)ptr;
        FadeManager.Require()?.setBlur(
            blur.iUseFlg, blur.iFadeOutFrame, blur.iIgnoreFrame, blur.fAlpha, blur.iFastFlg, blur.iAlwaysFlg, blur.iBias);
    }

    // Footsteps die away with the picture. The next map brings them back, but these places fade without changing theirs.
    static void FadeFootsteps(bool covers, string script)
    {
        // These two match by prefix, so last_2 counts as well, while the names for uncovering must
        // match whole.
        var keepsFootsteps = script.StartsWith("last_", StringComparison.Ordinal) || script.StartsWith("skyvo_3", StringComparison.Ordinal);
        if (covers && !keepsFootsteps) AudioManager.Instance?.BeginFootStepSeFade();
        if (!covers && script is "port_0" or "port_1" or "thief_0" or "farm_0") AudioManager.Instance?.EndFootStepSeFade();
    }
}
