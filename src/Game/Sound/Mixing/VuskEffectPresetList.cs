/*
 * Keeps the presets' names and numbers so that one can be chosen by name; the engine itself is
 * only ever given a number.
 */
using Velmor.Game.Foundation;

namespace Velmor.Game.Sound;

/// <summary>The engine's effect presets, in its order.</summary>
public sealed class VuskEffectPresetList
{
    const int NoPreset = -1;

    readonly List<API.EffectPresetInfo> effectPresetInfos_ = [];

    public int Count => effectPresetInfos_.Count;

    public API.EffectPresetInfo? this[int index] => effectPresetInfos_.ElementAtOrDefault(index);

    public void Iniatilize()
    {
        if (API.vuskIsActive()) effectPresetInfos_.AddRange(API.GetEffectPresetInfo());
        else Current.Log.Error("VuskEffectPresetList.Initialize() Vusk is NOT active!");
    }

    /// <summary>
    /// Having no preset is itself a number to the engine, -1, so this takes the same way as setting
    /// one.
    /// </summary>
    public void ResetEffectPreset(float fadeTime) => SetEffectPreset(NoPreset, fadeTime);

    public void SetEffectPreset(int number, float fadeTime) => API.vuskSetEffectPreset(number, fadeTime);

    /// <summary>
    /// A name that isn't in the list, or any name before the list is filled, changes nothing.
    /// </summary>
    public void SetEffectPreset(string name, float fadeTime)
    {
        if (effectPresetInfos_.Find(preset => preset.Name == name) is { } found) SetEffectPreset(found.Number, fadeTime);
    }
}
