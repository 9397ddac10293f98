/*
 * Reaches the engine's categories, buses, bus effects and effect presets by thin calls that return
 * its results unchanged. Control goes by handle: a number gives a category or a bus, and a bus
 * with a slot gives an effect, whose handle the parameter, bypass and analysis calls take. Presets
 * are set by number, without a handle.
 */
using Velmor.Boundary.Vusk;

namespace Velmor.Game.Sound;

// Categories, buses, their effects, and presets.
unsafe partial class API
{
    /// <summary>
    /// count goes both ways: it isn't cleared, so the engine sees the caller's value and may
    /// replace it. infos is passed on unpinned, so its memory has to stay put during the call.
    /// </summary>
    public static int vuskGetCategoryInfo(NameRecord* infos, ref int count)
    {
        fixed (int* at = &count)
            return Vusk().vuskGetCategoryInfo(infos, at);
    }

    public static int vuskGetEffectPresetInfo(NameRecord* infos, ref int count)
    {
        fixed (int* at = &count)
            return Vusk().vuskGetEffectPresetInfo(infos, at);
    }

    public static int vuskGetCategoryHandle(out ulong dest, int number)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskGetCategoryHandle(destAt, number);
    }

    public static int vuskGetBusHandle(out ulong dest, int number)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskGetBusHandle(destAt, number);
    }

    /// <summary>
    /// The bus handle has to be fetched first, with vuskGetBusHandle. dest stays 0 if the engine
    /// writes no handle.
    /// </summary>
    public static int vuskGetBusEffectHandle(ulong bus, out ulong dest, int slot)
    {
        dest = default;
        fixed (ulong* destAt = &dest)
            return Vusk().vuskGetBusEffectHandle(bus, destAt, slot);
    }

    public static int vuskCategorySetVolume(ulong category, float volume, float fadeTime) =>
        Vusk().vuskCategorySetVolume(category, volume, fadeTime);
    public static int vuskCategoryStop(ulong category, float fadeTime) => Vusk().vuskCategoryStop(category, fadeTime);
    public static int vuskCategorySuspend(ulong category, float fadeTime) => Vusk().vuskCategorySuspend(category, fadeTime);
    public static int vuskCategoryResume(ulong category, float fadeTime) => Vusk().vuskCategoryResume(category, fadeTime);
    public static int vuskSetEffectPreset(int number, float fadeTime) => Vusk().vuskSetEffectPreset(number, fadeTime);
    public static int vuskEffectSetParameter(ulong effect, VUSK_EFFECT_PARAMETER_TYPES parameter, float value, float fadeTime) =>
        Vusk().vuskEffectSetParameter(effect, parameter, value, fadeTime);

    /// <summary>
    /// A dest of 0 can be the parameter's value or mean that nothing was written; the returned int
    /// is the other thing to go by.
    /// </summary>
    public static int vuskEffectGetParameter(ulong effect, out float dest, VUSK_EFFECT_PARAMETER_TYPES parameter)
    {
        dest = default;
        fixed (float* destAt = &dest)
            return Vusk().vuskEffectGetParameter(effect, destAt, parameter);
    }

    public static int vuskEffectResetParameters(ulong effect, float fadeTime) => Vusk().vuskEffectResetParameters(effect, fadeTime);
    public static int vuskEffectSetBypass(ulong effect, bool bypass) => Vusk().vuskEffectSetBypass(effect, bypass ? 1 : 0);
    public static int vuskEffectGetAnalysisResult(ulong effect, float* left, float* right) =>
        Vusk().vuskEffectGetAnalysisResult(effect, left, right);
}
