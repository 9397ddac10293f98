/*
 * Packs trees of scene objects into a buffer of their own, then passes that buffer and the assets
 * met on the way to the caller's writer. Each call of the static Write makes one packer, whose
 * numbering, buffer and asset list are shared by its steps. Objects are numbered first, then
 * written with their component types, and the settings come last, since they refer back to those
 * numbers. PackedObjects reads the same sequence, so a change of order here needs the same change
 * there.
 */
namespace Velmor.Engine;

/// <summary>
/// Writes scene objects with all below them. References between them are kept as numbers; assets and other templates that
/// they refer to are listed after them, since those may refer back.
/// </summary>
sealed class ObjectWriter
{
    readonly AssetWriter objects;
    readonly List<SceneObject> order = [];
    readonly Dictionary<EngineObject, int> numbers = [];
    readonly List<Asset> assets = [];

    ObjectWriter() => objects = new AssetWriter(_ => throw new InvalidOperationException());

    internal static void Write(AssetWriter writer, IReadOnlyList<SceneObject> roots)
    {
        var packer = new ObjectWriter();
        packer.WriteObjects(roots);
        // Only the bytes of the inner writer are copied below, so the types it gathered have to be
        // handed over separately.
        writer.Types.UnionWith(packer.objects.Types);
        writer.WriteAll<byte>(packer.objects.ToArray());
        writer.Write(packer.assets.Count);
        foreach (var asset in packer.assets) writer.WriteReference(asset);
    }

    void WriteObjects(IReadOnlyList<SceneObject> roots)
    {
        foreach (var root in roots) Number(root);
        objects.Write(order.Count);
        foreach (var o in order) WriteObject(o);
        var settings = new SettingsWriter(objects, WriteReference);
        // Settings follow after all objects, so that the reader has made every object and
        // component before it resolves a number.
        foreach (var component in order.SelectMany(o => o.Components)) settings.Write(component);
    }

    /// <summary>
    /// Goes depth first, so a parent gets a lower number than its children and is already made when
    /// the reader attaches them. A with children B and C, and D below B, gives A 0, B 1, D 2, C 3.
    /// </summary>
    void Number(SceneObject o)
    {
        numbers[o] = order.Count;
        order.Add(o);
        foreach (var child in o.Children) Number(child);
    }

    void WriteObject(SceneObject o)
    {
        // A parent outside the written trees gives -1, which the reader takes as the mark of a
        // topmost object.
        objects.Write(o.Parent is { } parent && numbers.TryGetValue(parent, out var number) ? number : -1);
        objects.Write(o.Name);
        objects.Write(o.Tag);
        objects.Write(o.Layer);
        objects.Write(o.Active);
        objects.WriteValue(o.Transform.LocalPosition);
        objects.WriteValue(o.Transform.LocalRotation);
        objects.WriteValue(o.Transform.LocalScale);
        objects.Write(o.Components.Count);
        foreach (var component in o.Components) objects.Write(component.GetType());
    }

    /// <summary>
    /// Puts the kind first, then what finds the target: the second component of object 3 becomes 2,
    /// 3, 1.
    /// </summary>
    void WriteReference(AssetWriter writer, EngineObject? target)
    {
        if (target == null) writer.Write((int)ReferenceKind.None);
        else if (target is Asset asset) WriteAsset(asset);
        else
        {
            var o = target as SceneObject ?? ((Component)target!).Owner;
            if (numbers.TryGetValue(o, out var number))
            {
                writer.Write((int)(target is SceneObject ? ReferenceKind.Object : ReferenceKind.Component));
                writer.Write(number);
                if (target is Component component) writer.Write(o.Components.ToList().IndexOf(component));
            }
            else WriteAsset(o.Template ?? throw new InvalidOperationException(
                $"{order[0].Name} refers to {o.Name}, which is neither below it nor a template"));
        }
    }

    /// <summary>
    /// An asset met again reuses its index, so it is listed once however many settings point at it.
    /// </summary>
    void WriteAsset(Asset asset)
    {
        var at = assets.IndexOf(asset);
        if (at < 0)
        {
            at = assets.Count;
            assets.Add(asset);
        }
        objects.Write((int)ReferenceKind.Asset);
        objects.Write(at);
    }
}

/// <summary>What a packed setting points at.</summary>
enum ReferenceKind
{
    /// <summary>
    /// Packed as integers, so the order of these names is part of the format.
    /// </summary>
    None,
    Object,
    Component,
    Asset,
}
