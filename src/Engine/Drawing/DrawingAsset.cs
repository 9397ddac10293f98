namespace Velmor.Engine;

/// <summary>An asset of which drawing devices keep a copy in a form of their own.</summary>
public abstract class DrawingAsset : Asset
{
    DeviceCopy? copies;

    /// <summary>The copy that this device keeps, if it has made one.</summary>
    internal DeviceCopy? CopyOn(IDrawingDevice device)
    {
        for (var copy = copies; copy is not null; copy = copy.Next)
            if (ReferenceEquals(copy.Device, device)) return copy;
        return null;
    }

    internal void Keep(DeviceCopy copy)
    {
        copy.Next = copies;
        copies = copy;
    }

    /// <summary>The device has its copy, or wants none: what only served to make it can go.</summary>
    internal virtual void OnPrepared() { }

    /// <summary>Frees what devices keep. Who draws the asset again has it made anew.</summary>
    internal void FreeCopies()
    {
        for (var copy = copies; copy is not null; copy = copy.Next) copy.Free();
        copies = null;
    }

    protected override void OnDestroyed() => FreeCopies();
}

/// <summary>What one device keeps of one asset. It goes when the asset is destroyed, and also when the asset is merely forgotten.</summary>
abstract class DeviceCopy(IDrawingDevice device)
{
    ~DeviceCopy() => Release();

    internal IDrawingDevice Device { get; } = device;

    internal DeviceCopy? Next { get; set; }

    internal void Free()
    {
        Release();
        GC.SuppressFinalize(this);
    }

    /// <summary>May run on any thread, since forgotten assets are found by the garbage collector.</summary>
    protected abstract void Release();
}
