using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Actors;

/// <summary>Loads, once at the start, what stays in memory for the whole run: shared shaders, a few models, the default effects.</summary>
public static class PermanentAssetLoader
{
    /// <summary>The key of the permanent bundles, which nobody unloads.</summary>
    const string kPermanentAssetDictionaryKey = "__PermanentAsset__";

    const string kActorShaderName = "shared_actor_0";
    const string kTINA_DEFAULT_ASSET_BUNDLE = "eff_default";

    static readonly string[] ActorModels = ["n915", "f008", "f018", "f034", "f039", "f043", "f051", "f061", "f073", "f077"];

    /// <summary>How many loads are still under way.</summary>
    public static int RestCount
    {
        get => Run.Current.Get<Progress>().RestCount;
        set => Run.Current.Get<Progress>().RestCount = value;
    }

    public static bool IsCompleted => RestCount == 0;

    public static void Load()
    {
        RegisterLoadOperation(Load(kActorShaderName, "", typeof(ShaderList)), WarmUpShaderAndCacheActor);
        RegisterLoadOperation(Load(kTINA_DEFAULT_ASSET_BUNDLE, "", null), null);
    }

    /// <summary>Counts a load until it has ended and its callback has run.</summary>
    public static void RegisterLoadOperation(AssetBundleLoadAssetOperation op, Action<AssetBundleLoadAssetOperation>? callback)
    {
        var progress = Run.Current.Get<Progress>();
        progress.RestCount++;
        Current.World.Routines.Start(Watch());

        IEnumerator Watch()
        {
            yield return null;
            yield return op;
            try
            {
                callback?.Invoke(op);
            }
            finally
            {
                // The next scene waits for the count: a failed callback must not hold it up.
                progress.RestCount--;
            }
        }
    }

    /// <summary>Something of the permanent bundles; null before it is loaded.</summary>
    public static Asset? GetAsset(string bundleName, string assetName, Type type) =>
        AssetBundleManager.FindAssetFromCache(bundleName, assetName, type)?[0];

    /// <summary>Prepares the shaders that were loaded.</summary>
    public static void WarmUpShader(AssetBundleLoadAssetOperation op) => op.GetAsset<ShaderList>()?.WarmUp(Current.World, hasBones: true);

    static AssetBundleLoadAssetOperation Load(string bundle, string asset, Type? type) =>
        AssetBundleManager.LoadAssetAsync(bundle, asset, type, kPermanentAssetDictionaryKey);

    static void WarmUpShaderAndCacheActor(AssetBundleLoadAssetOperation op)
    {
        WarmUpShader(op);
        foreach (var model in ActorModels)
            RegisterLoadOperation(Load(model, model, typeof(Template)), CacheActor);
    }

    static void CacheActor(AssetBundleLoadAssetOperation op)
    {
        if (op.GetAsset<Template>() is not { } model) return;
        // The copy in the cache is not to wake.
        model.Root.Active = false;
        ActorCacheManager.Instance?.RegisterCache(CharacterFactory.GetModelType(model.Name), model.Root, model.Name);
        model.Root.Active = true;
    }

    sealed class Progress
    {
        internal int RestCount;
    }
}
