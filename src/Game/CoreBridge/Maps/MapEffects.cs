using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.CoreBridge;

/// <summary>Loads the effects that belong to a map: its fires, mists and falling water.</summary>
/// <param name="waitFrames">The time that the effects of the former map get to go.</param>
sealed class MapEffects(int waitFrames)
{
    static bool AreWanted => MorxInstance.LoadType == MorxInstance.VFXB_LoadType.AssetBundle && OrvelEngine.EffectType != EffectType.Velin;

    /// <summary>Ends when the effects runtime has nothing left to load.</summary>
    public static IEnumerator WaitForEffectLoadedYieldo()
    {
        while (MorxSystem.ResourceLoadingCount > 0) yield return null;
    }

    /// <summary>The effects of the map that is being shown.</summary>
    public IEnumerator LoadEffectYieldo(string? nextSceneName)
    {
        if (string.IsNullOrEmpty(nextSceneName)) yield break;
        VelinSpiritAreaEffectFilterController.Instance?.SetMiasmaRangeData();
        if (!AreWanted) yield break;
        yield return Create(nextSceneName, into: null);
        MorxInstance.CreatePreLoadEffectAll();
        FightStock.Fill();
    }

    /// <summary>The effects of a map that was loaded ahead. They stay hidden with it.</summary>
    public IEnumerator LoadAdditionalEffectAssets(string assetBundleName, Scene scene)
    {
        yield return null;
        MorxSystem.PreloadMonEffectLoadedReset();
        if (AreWanted)
        {
            yield return Create(assetBundleName, scene);
            yield return null;
            // The core need not wait for the effects before it switches to the map.
            if (scene != Current.World.ActiveScene) Find(assetBundleName)?.Active = false;
        }
        yield return null;
        yield return WaitForEffectLoadedYieldo();
    }

    IEnumerator Create(string map, Scene? into)
    {
        for (var left = waitFrames; left > 0; left--) yield return null;
        yield return MorxInstance.CreateEffectYieldo(AssetName(map), null, _ => Place(Find(map), into));
    }

    static void Place(SceneObject? effects, Scene? into)
    {
        if (effects is null) return;
        if (into is { IsLoaded: true }) effects.MoveTo(into);
        effects.Transform.SetLocal(Vector3.Zero, Quaternion.Identity);
        effects.Transform.LocalScale = Vector3.One;
    }

    static SceneObject? Find(string map) => Current.World.Find($"{AssetName(map)}(Clone)") ?? Current.World.Find(AssetName(map));

    static string AssetName(string map) => $"{map}_FLURRIN";
}
