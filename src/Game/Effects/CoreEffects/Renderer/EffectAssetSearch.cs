using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>
/// Finds what the core's effects name: among the program's own resources, then in the default bundle, the stage's and the
/// monsters'. What is missing is not looked for again until another bundle comes up.
/// </summary>
sealed class EffectAssetSearch
{
    const string DEFAULT_ASSET_BUNDLE = "eff_default", MONSTER_ASSET_BUNDLE_PREFIX = "eff_m", STAGE_ASSET_BUNDLE_PREFIX = "eff_stg";

    static readonly string[] LocalFolders = ["mon/", "", "Effect/mon/", "Effect/"];

    readonly HashSet<(string Name, Type Kind)> failureAssets = [];
    readonly List<string> currentStageMonsterAssetBundle = [];
    string currentStageAssetBundle = "eff_stg023";

    /// <param name="name">A bundle and "/" may stand before it.</param>
    /// <param name="kind">The type of the asset.</param>
    public Asset? Find(string name, Type kind)
    {
        if (failureAssets.Contains((name, kind))) return null;
        var parts = name.Split('/');
        var asset = LoadFromLocalAsset(name, parts.Length == 2 ? parts[1] : name, kind) ?? LoadFromBundles(name, parts, kind);
        if (asset is not null) return asset;
        Current.Log.Warning($"Velin. LoadAssetFailure \"{name}\" [{kind.Name}]");
        failureAssets.Add((name, kind));
        return null;
    }

    static Asset? LoadFromLocalAsset(string name, string file, Type kind)
    {
        var subFolder = kind == typeof(Mesh)
            ? "Models/"
            : kind == typeof(Texture) ? "Textures/" : kind == typeof(Material) ? "Materials/" : "";
        foreach (var path in LocalFolders.Select(folder => folder + subFolder + file))
        {
            if (Current.World.Get<Bundles>().Resource<Asset>(path) is not { } asset || !kind.IsInstanceOfType(asset)) continue;
            Current.Log.Warning($"TODO: Check {name}: アセット未開放の可能性あり！ {path}");
            return asset;
        }
        return null;
    }

    // The default bundle serves every scene, so it is loaded under a key of its own.
    static Asset? Load(string bundle, string path, Type kind) =>
        AssetBundleManager.LoadAssetBlock(bundle, $"{bundle}_{path}", kind, bundle == DEFAULT_ASSET_BUNDLE ? bundle : null);

    Asset? LoadFromBundles(string name, string[] parts, Type kind)
    {
        if (parts.Length > 2) Current.Log.Warning($"Velin.AssetBundle: Wrong Path! \"{name}\"");
        var (bundle, path) = parts is [var folder, var file] ? (TakeUp(folder), file) : (DEFAULT_ASSET_BUNDLE, name);
        var asset = Load(bundle, path, kind);
        if (bundle == DEFAULT_ASSET_BUNDLE) asset ??= Load(currentStageAssetBundle, path, kind);
        foreach (var monster in currentStageMonsterAssetBundle) asset ??= Load(monster, path, kind);
        return asset;
    }

    /// <summary>Notes a bundle that a name brings up, and answers the one to look in first.</summary>
    string TakeUp(string bundle)
    {
        if (bundle == currentStageAssetBundle) return bundle;
        if (bundle.StartsWithCustom(STAGE_ASSET_BUNDLE_PREFIX))
        {
            currentStageAssetBundle = bundle;
            currentStageMonsterAssetBundle.Clear();
            failureAssets.Clear();
            return bundle;
        }
        if (bundle.StartsWithCustom(MONSTER_ASSET_BUNDLE_PREFIX) && !currentStageMonsterAssetBundle.Contains(bundle))
        {
            currentStageMonsterAssetBundle.Add(bundle);
            failureAssets.Clear();
        }
        return DEFAULT_ASSET_BUNDLE;
    }
}
