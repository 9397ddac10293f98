namespace Velmor.Engine;

/// <summary>
/// An object with all below it, ready to be copied into a scene with <see cref="World.Copy(SceneObject, SceneObject?, bool)"/>.
/// </summary>
public sealed class Template : Asset, IPacked<Template>
{
    readonly PackedObjects? packed;
    SceneObject? root;

    public Template(SceneObject root)
    {
        this.root = root;
        root.Template = this;
        Name = root.Name;
    }

    Template(PackedObjects packed) => this.packed = packed;

    /// <summary>The topmost object; it is made when it is first asked for.</summary>
    public SceneObject Root
    {
        get
        {
            if (root is null)
                packed!.Build(this, roots =>
                {
                    root = roots[0];
                    root.Template = this;
                });
            return root!;
        }
    }

    public static Template Read(AssetReader reader) => new(PackedObjects.Read(reader));

    public void Write(AssetWriter writer) => ObjectWriter.Write(writer, [Root]);

    protected internal override void OnRead(AssetReader reader) => packed!.ReadReferences(reader);

    protected override void OnDestroyed() => root?.DestroyNow();
}
