namespace Velmor.Engine;

/// <summary>Assets that are read beside the main thread; a routine can wait for them.</summary>
public sealed class AssetRequest : IWaitable
{
    readonly DrawingSystem? drawing;
    bool isRead;

    internal AssetRequest(World world, Bundle bundle, string? name, Type? type)
    {
        drawing = world.GetOrNull<DrawingSystem>();
        world.Work.Run(() => bundle.Load(name, type), result =>
        {
            All = result.Value ?? [];
            Error = result.Error;
            isRead = true;
            // Whoever unloads a bundle while it is read knows why nothing comes.
            if (Error is not null && bundle.IsOpen) world.Log.Error(Error.Message);
        });
    }

    internal AssetRequest(IReadOnlyList<Asset> assets) => (All, isRead) = (assets, true);

    /// <summary>Everything is read, and ready to be drawn without delay.</summary>
    public bool IsDone => isRead && drawing is not { IsPreparing: true };

    /// <summary>Why nothing could be read; null when all went well.</summary>
    public Exception? Error { get; private set; }

    /// <summary>The asset that was asked for; null when there is none of this name and type.</summary>
    public Asset? Main => All.Count > 0 ? All[0] : null;

    /// <summary>The asset with those that belong to it, or all that were asked for.</summary>
    public IReadOnlyList<Asset> All { get; private set; } = [];
}
