using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>
/// Assets on their way. A name asks for one asset with those that belong to it; without a name, all of the type are meant,
/// and without a type all of the bundle.
/// </summary>
public sealed class AssetBundleLoadAssetOperation : AssetBundleLoadOperation
{
    readonly string bundle;
    readonly string? name;
    readonly Type? type;
    readonly bool exists;
    Bundle? source;
    AssetRequest? request;
    bool isRead;

    internal AssetBundleLoadAssetOperation(BundleLoads loads, string bundle, string? name, Type? type, string key)
        : base(loads, bundle, key)
    {
        this.bundle = bundle;
        this.name = name;
        this.type = type;
        exists = loads.Bundles.Exists(bundle);
    }

    public override bool IsDone => !exists || Error is not null || isRead;

    /// <summary>Empty when there is no such bundle.</summary>
    public string GetBundleName() => exists ? bundle : "";

    /// <summary>The first loaded asset of this type.</summary>
    public T? GetAsset<T>() where T : Asset => Loaded.OfType<T>().FirstOrDefault();

    /// <summary>The loaded asset of this type and name, or else the one that was asked for.</summary>
    public T? GetAsset<T>(string assetName) where T : Asset => Loaded.OfType<T>().FirstOrDefault(a => a.Name == assetName) ?? GetAsset<T>();

    /// <summary>All loaded assets, the one that was asked for first.</summary>
    public IReadOnlyList<Asset> GetAssets() => Loaded;

    IReadOnlyList<Asset> Loaded => isRead ? request!.All : [];

    internal override bool Update()
    {
        if (IsDone) return false;
        if (request is null)
        {
            source = FindBundle();
            request = source?.LoadAsync(name, type);
        }
        // A bundle that was unloaded while it was being read is loaded anew.
        if (request is { IsDone: true, Error: not null } && !source!.IsOpen) request = null;
        isRead = request is { IsDone: true };
        return !IsDone;
    }
}
