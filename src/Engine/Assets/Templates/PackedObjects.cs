using System.Numerics;

namespace Velmor.Engine;

/// <summary>Scene objects as they stand in a package. The bytes are read beside the main thread, the objects made on it.</summary>
sealed class PackedObjects(byte[] data, World world)
{
    Asset?[] assets = [];

    internal static PackedObjects Read(AssetReader reader) => new(reader.ReadAll<byte>(), reader.World);

    internal void ReadReferences(AssetReader reader)
    {
        var found = new Asset?[reader.ReadCount(4)];
        for (var i = 0; i < found.Length; i++) found[i] = reader.ReadReference<Asset>();
        assets = found;
    }

    /// <summary>
    /// Makes the objects of an asset; their settings are filled only after <paramref name="made"/> knows the topmost ones.
    /// </summary>
    internal void Build(Asset asset, Action<IReadOnlyList<SceneObject>> made)
    {
        try
        {
            Build(made);
        }
        catch (Exception e) when (e is not DamagedContentException)
        {
            throw new DamagedContentException($"{asset.Address}", e.Message, e);
        }
    }

    void Build(Action<IReadOnlyList<SceneObject>> made)
    {
        var reader = new AssetReader(data, world, static (_, _) => null);
        var objects = new SceneObject[reader.ReadCount(1)];
        var roots = new List<SceneObject>();
        for (var i = 0; i < objects.Length; i++)
        {
            var parent = reader.ReadInt();
            objects[i] = ReadObject(reader);
            if (parent < 0) roots.Add(objects[i]);
            else objects[i].SetParent(objects[parent], keepWorldPlacement: false);
        }
        made(roots);
        // A setting at its default is not packed, so a rectangle must not take its object's position for an anchored one.
        foreach (var o in objects) o.Get<UiRect>()?.AnchoredPosition = Vector2.Zero;
        var settings = new SettingsReader(reader, r => ReadReference(r, objects));
        foreach (var o in objects)
            foreach (var component in o.Components) settings.Read(component);
    }

    SceneObject ReadObject(AssetReader reader)
    {
        var o = new SceneObject(world, reader.ReadText()) { Tag = reader.ReadText(), Layer = reader.ReadInt(), Active = reader.ReadBool() };
        o.Transform.SetLocal(reader.ReadValue<Vector3>(), reader.ReadValue<Quaternion>(), reader.ReadValue<Vector3>());
        for (var left = reader.ReadCount(4); left > 0; left--)
        {
            var name = reader.ReadText();
            o.Add(KnownTypes.Find(name) ?? throw new InvalidDataException($"{o.Name} has the unknown component {name}"));
        }
        return o;
    }

    EngineObject? ReadReference(AssetReader reader, SceneObject[] objects)
    {
        var kind = (ReferenceKind)reader.ReadInt();
        return kind switch
        {
            ReferenceKind.None => null,
            ReferenceKind.Object => objects[reader.ReadInt()],
            ReferenceKind.Component => objects[reader.ReadInt()].Components[reader.ReadInt()],
            ReferenceKind.Asset => assets[reader.ReadInt()],
            _ => throw new InvalidDataException($"{kind} is no kind of reference"),
        };
    }
}
