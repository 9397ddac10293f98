using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>
/// The way to the content packages. Each bundle belongs to the key for which it was first loaded, mostly a scene, and is
/// unloaded with it, whoever else asked for it later.
/// </summary>
public static partial class AssetBundleManager
{
    /// <summary>The name of the list of all bundles in its own bundle.</summary>
    public const string kAssetBundleManifestName = "AssetBundleManifest";

    static BundleLoads Loads => Run.Current.Get<BundleLoads>();

    static BundleKeys Keys => Run.Current.Get<BundleKeys>();

    /// <summary>The list of all bundles; null until <see cref="Initialize"/> has ended.</summary>
    public static BundleManifest? AssetBundleManifestObject => Run.Current.Get<Manifest>().Operation?.GetAsset<BundleManifest>();

    /// <summary>Bundles are being unloaded or swept; whatever is asked for meanwhile waits.</summary>
    public static bool IsUnloading => Keys.IsUnloading;

    /// <summary>A scene is waiting for its bundle or its turn.</summary>
    public static bool IsSceneLoading => Loads.IsSceneLoading;

    public static bool IsLoading => Loads.IsLoading;

    /// <summary>Loads the list of all bundles.</summary>
    public static AssetBundleLoadAssetOperation Initialize(string manifestAssetBundleName = Bundles.Platform) =>
        Run.Current.Get<Manifest>().Operation = Start(
            manifestAssetBundleName, kAssetBundleManifestName, typeof(BundleManifest), "Manifest");

    /// <summary>Loads an asset with those that belong to it; without a name all of the type, without a type all of the bundle.</summary>
    /// <param name="registrationKey">For whom the bundle is loaded; null for the current main scene.</param>
    public static AssetBundleLoadAssetOperation LoadAssetAsync(string assetBundleName, string? assetName, Type? type,
        string? registrationKey = null) =>
        Start(RemapVariantName(assetBundleName.ToLowerInvariant()), assetName, type, registrationKey);

    /// <summary>Loads an asset inside this call; null when the bundle or the asset is missing or damaged.</summary>
    public static Asset? LoadAssetBlock(string assetBundleName, string assetName, Type type, string? registrationKey = null)
    {
        var bundles = Loads.Bundles;
        if (!bundles.Exists(assetBundleName)) return null;
        try
        {
            if (bundles.Find(assetBundleName) is null) Keys.Register(assetBundleName, registrationKey ?? Keys.CurrentKey);
            return bundles.Load(assetBundleName).LoadFirst(assetName, type);
        }
        catch (DamagedContentException e)
        {
            Current.Log.Error(e.Message);
            return null;
        }
    }

    /// <summary>Loads a scene out of a bundle, which then belongs to the bundle's own name as key.</summary>
    public static AssetBundleLoadLevelOperation LoadLevelAsync(string assetBundleName, string levelName, bool cancellable, bool isAdditive,
        bool willActiveScene, AssetBundleLoadLevelOperation.LevelLoaded? onDone = null)
    {
        var bundle = RemapVariantName(assetBundleName);
        var mode = isAdditive ? LoadSceneMode.Additive : LoadSceneMode.Single;
        Keys.Hold(bundle);
        return Loads.Start(new AssetBundleLoadLevelOperation(Loads, bundle, levelName, cancellable, mode, willActiveScene, onDone));
    }

    /// <summary>Unloads all bundles of a key, at once or a frame later.</summary>
    public static void UnloadAssets(string? keyName, bool isImmediate) => Keys.Unload(keyName ?? "", isImmediate);

    /// <summary>Unloads these bundles and clears the list.</summary>
    public static void UnloadAssets(List<string> assetList) => Keys.Unload(assetList, isImmediate: true);

    /// <summary>Unloads a bundle of the current main scene.</summary>
    public static void UnloadAssetBundleFromCurrent(string assetBundleName) => Keys.UnloadFromCurrent(assetBundleName);

    public static void UnloadAssetBundleForce(string assetBundleName) => Keys.Unload(RemapVariantName(assetBundleName));

    /// <summary>Unloads a bundle, unless it was asked for again for another load of its scene: each of those takes one call more.</summary>
    public static void UnloadAssetBundle(string assetBundleName) => Keys.Release(RemapVariantName(assetBundleName));

    public static void UnloadCurrent(bool immediate) => Keys.Unload(Keys.CurrentKey, immediate);

    /// <summary>Frees what nobody uses any more.</summary>
    public static void StartUnloadUnusedAssets() => Keys.Sweep();

    /// <summary>Waits until nothing is being unloaded.</summary>
    public static IEnumerator WaitUnload()
    {
        while (IsUnloading) yield return null;
    }

    /// <summary>A new main scene is ready to take over: all that shows of the old ones is switched off.</summary>
    internal static void OnLoadedSingleScene(string newSceneName)
    {
        var all = new List<Component>();
        foreach (var root in Current.World.Scenes.SelectMany(s => s.Roots)) root.Collect(all, includeInactive: true);
        foreach (var component in all)
            if (component is Canvas or Renderer) component.Enabled = false;
        Keys.Change(newSceneName);
    }

    internal static void UnloadOldScene() => Keys.UnloadOld();

    internal static void OnUnloadedScene(Scene scene) => Keys.OnUnloaded(scene.Name);

    static AssetBundleLoadAssetOperation Start(string bundle, string? name, Type? type, string? key) =>
        Loads.Start(new AssetBundleLoadAssetOperation(Loads, bundle, name, type, key ?? Keys.CurrentKey));

    sealed class Manifest
    {
        internal AssetBundleLoadAssetOperation? Operation;
        internal string[] ActiveVariants = [];
    }
}
