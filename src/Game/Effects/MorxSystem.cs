/*
 * Gives callers draw layers and fixed answers about the effects runtime: nothing is loading, no
 * instance exists and the preload table is empty, so lookups there must allow for a miss.
 */
using System.Collections.ObjectModel;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Drives the effects runtime.</summary>
public sealed class MorxSystem : Component
{
    public const eDrawLayer DrawLayerSaveLoadUI1 = eDrawLayer._11;

    /// <summary>
    /// An int, unlike DrawLayerSaveLoadUI1, so using it as an eDrawLayer needs a cast.
    /// </summary>
    public const int DrawLayerWorldMapUI = (int)eDrawLayer._09;

    // WAITS: MorxSystem.ResourceLoadingCount
    public static uint ResourceLoadingCount => 0;

    // WAITS: MorxSystem.PreloadMonEffectLoadedReset
    public static void PreloadMonEffectLoadedReset() { }

    // WAITS: MorxSystem.Instance
    public static MorxSystem? Instance => null;

    // WAITS: MorxSystem.PreloadMonEffectDataDictinary
    public static IReadOnlyDictionary<string, PreloadMonEffectData> PreloadMonEffectDataDictinary =>
        ReadOnlyDictionary<string, PreloadMonEffectData>.Empty;
}
