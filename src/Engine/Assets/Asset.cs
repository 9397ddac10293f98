namespace Velmor.Engine;

/// <summary>Something that content packages hold or the game makes at run time: a mesh, a picture, a sound, a table.</summary>
public abstract class Asset : EngineObject
{
    /// <summary>Frees what the asset holds. Every reference to it reads as null from now on.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        OnDestroyed();
        IsDestroyed = true;
    }

    /// <summary>Runs while the asset can still be read.</summary>
    protected virtual void OnDestroyed() { }
}

/// <summary>Bytes or text as they stand in a package.</summary>
public sealed class DataFile(byte[] bytes) : Asset
{
    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes read as UTF-8.</summary>
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}

/// <summary>An object with all below it, ready to be copied into a scene with <see cref="World.Copy(SceneObject, SceneObject?, bool)"/>.</summary>
public sealed class Template(SceneObject root) : Asset
{
    public SceneObject Root { get; } = root;

    protected override void OnDestroyed() => Root.DestroyNow();
}
