using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Foundation;

// What can be asked about bundles without loading anything.
partial class AssetBundleManager
{
    const int NamesPerLogLine = 10;

    /// <summary>Among bundles that stand in for one another, the variants to prefer, the best first.</summary>
    public static string[] ActiveVariants
    {
        get => Run.Current.Get<Manifest>().ActiveVariants;
        set => Run.Current.Get<Manifest>().ActiveVariants = value;
    }

    /// <summary>The best of the variants that the manifest lists for a bundle; without any, the name itself.</summary>
    public static string RemapVariantName(string assetBundleName)
    {
        if (AssetBundleManifestObject is not { BundlesWithVariant: { Count: > 0 } variants }) return assetBundleName;
        var stem = assetBundleName.Split('.')[0];
        return variants.Where(v => v.Split('.')[0] == stem).MinBy(Rank) ?? assetBundleName;

        static int Rank(string bundle) => Array.IndexOf(ActiveVariants, bundle.Split('.')[1]) is >= 0 and var rank ? rank : int.MaxValue;
    }

    public static string GetCurrentKeyName() => Keys.CurrentKey;

    /// <summary>A loaded bundle; or else null, with the reason if its load has failed.</summary>
    public static Bundle? GetLoadedAssetBundle(string assetBundleName, out string? error)
    {
        var bundle = Loads.Bundles.Find(assetBundleName);
        error = bundle is null ? Loads.Errors.GetValueOrDefault(assetBundleName) : null;
        return bundle;
    }

    /// <summary>A loaded bundle or null, and its name without the folder.</summary>
    public static Bundle? IsBundleLoaded(string assetBundleName, out string loadedBundleName)
    {
        loadedBundleName = Path.GetFileName(assetBundleName);
        return Loads.Bundles.Find(assetBundleName);
    }

    public static bool IsAssetBundleDownloaded(string assetBundleName) => Loads.Bundles.Find(assetBundleName) is not null;

    /// <summary>Why a bundle could not be loaded; null when all could.</summary>
    public static string? GetErrorMessage() => Loads.Errors.Values.FirstOrDefault();

    /// <summary>What <see cref="LoadAssetAsync"/> would give, if all of it was read before; else null.</summary>
    public static IReadOnlyList<Asset>? FindAssetFromCache(string bundleName, string? assetName, Type? type) =>
        Loads.Bundles.Find(bundleName)?.Peek(assetName, type) is { Count: > 0 } assets ? assets : null;

    public static void DumpCurrentAssetBundles()
    {
        foreach (var line in Loads.Bundles.Loaded.Chunk(NamesPerLogLine))
            Current.Log.Info("Current Assets in memory : " + string.Concat(line.Select(b => $"{b.Name},  ")));
    }
}
