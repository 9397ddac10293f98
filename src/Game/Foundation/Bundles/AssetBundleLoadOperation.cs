using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Something that is being loaded out of a bundle. A routine can wait for it; it always ends, with or without success.</summary>
public abstract class AssetBundleLoadOperation : IWaitable
{
    readonly BundleLoads loads;
    readonly string bundle;
    readonly string key;
    WorkResult<Bundle>? file;
    VelmorException? fileError;

    private protected AssetBundleLoadOperation(BundleLoads loads, string bundle, string key)
    {
        this.loads = loads;
        this.bundle = bundle;
        this.key = key;
    }

    public abstract bool IsDone { get; }

    /// <summary>Why nothing was loaded; null while it runs and when all went well.</summary>
    public virtual VelmorException? Error => fileError;

    /// <summary>Goes on by a step; false when nothing more is to be done in later frames.</summary>
    internal abstract bool Update();

    /// <summary>The bundle once it is loaded; until then its file is being read, or the error says why it can't be.</summary>
    private protected Bundle? FindBundle()
    {
        if (loads.Bundles.Find(bundle) is { } loaded) return loaded;
        // A bundle that was read and unloaded again before this operation had its turn is read anew.
        if (file is null or { IsDone: true, Error: null }) file = loads.Read(bundle, key);
        else if (file.Error is { } error)
            fileError = new(ErrorCode.AssetBundleLoadError, $"filepath: {loads.Bundles.PathOf(bundle)}", error);
        return null;
    }
}
