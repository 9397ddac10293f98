namespace Velmor.Engine;

/// <summary>Something that content packages hold or the game makes at run time: a mesh, a picture, a sound, a table.</summary>
public abstract class Asset : EngineObject
{
    bool isComplete;

    /// <summary>Where the asset lies in the content packages; null for one that was made at run time.</summary>
    public AssetAddress? Address { get; internal set; }

    /// <summary>
    /// Read with everything that it refers to. An asset can be found earlier by others that it refers to, on another thread.
    /// </summary>
    internal bool IsComplete
    {
        get => Volatile.Read(ref isComplete);
        set => Volatile.Write(ref isComplete, value);
    }

    /// <summary>Frees what the asset holds. Every reference to it reads as null from now on.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        OnDestroyed();
        IsDestroyed = true;
    }

    /// <summary>Runs while the asset can still be read.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Runs once the asset can be found in its bundle: the place to read references that may lead back to it. Not on the
    /// main thread.
    /// </summary>
    protected internal virtual void OnRead(AssetReader reader) { }
}

/// <summary>Where an asset lies: the name of a bundle and the asset's name in it.</summary>
public sealed record AssetAddress(string Bundle, string Name)
{
    public override string ToString() => $"{Bundle}:{Name}";
}
