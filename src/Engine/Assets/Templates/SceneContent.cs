namespace Velmor.Engine;

/// <summary>What stands in a scene when it is loaded.</summary>
public sealed class SceneContent : Asset, IPacked<SceneContent>
{
    readonly PackedObjects? packed;
    readonly IReadOnlyList<SceneObject> roots = [];

    public SceneContent(IReadOnlyList<SceneObject> roots) => this.roots = roots;

    SceneContent(PackedObjects packed) => this.packed = packed;

    public static SceneContent Read(AssetReader reader) => new(PackedObjects.Read(reader));

    public void Write(AssetWriter writer) => ObjectWriter.Write(writer, roots);

    protected internal override void OnRead(AssetReader reader) => packed!.ReadReferences(reader);

    /// <summary>Makes the objects anew, outside of any scene, and answers the topmost ones.</summary>
    internal IReadOnlyList<SceneObject> Make()
    {
        IReadOnlyList<SceneObject> made = [];
        packed!.Build(this, topmost => made = topmost);
        return made;
    }
}
