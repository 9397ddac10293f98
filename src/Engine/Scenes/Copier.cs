/*
 * Builds the copy in two passes over the source tree. The first creates all objects and components
 * and notes each pair in a shared map; the second copies the settings and looks references up in
 * that map. The finished copy has no scene, so its components' created and enabled hooks wait
 * until it is placed in one.
 */
using System.Collections;

namespace Velmor.Engine;

/// <summary>
/// Copies an object with all below it: settings are carried over, references inside the copied part point into the copy,
/// and everything else starts afresh.
/// </summary>
sealed class Copier
{
    readonly Dictionary<EngineObject, EngineObject> copies = [];

    internal static SceneObject Copy(SceneObject source)
    {
        var copier = new Copier();
        var copy = copier.CopyObjects(source);
        // Needs the full map: a setting on the root may refer to a component on its last child.
        copier.CopySettings(source);
        copy.Name = source.Name + "(Clone)";
        return copy;
    }

    SceneObject CopyObjects(SceneObject source)
    {
        var copy = new SceneObject(source.World, source.Name) { Tag = source.Tag, Layer = source.Layer, Active = source.Active };
        copy.Transform.SetLocal(source.Transform.LocalPosition, source.Transform.LocalRotation, source.Transform.LocalScale);
        copies[source] = copy;
        foreach (var component in source.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            // Attach, unlike Add, doesn't refresh the lifecycle, so no created hook sees settings
            // that are still at their defaults.
            copy.Attach(twin);
            copies[component] = twin;
        }
        // Local values were set above and must stay as they are; keeping the world placement would
        // recompute them against the new parent.
        foreach (var child in source.Children) CopyObjects(child).SetParent(copy, keepWorldPlacement: false);
        return copy;
    }

    void CopySettings(SceneObject source)
    {
        foreach (var component in source.Components) CopyMembers(component, copies[component]);
        foreach (var child in source.Children) CopySettings(child);
    }

    void CopyMembers(object from, object to)
    {
        foreach (var member in Settings.Of(from.GetType())) member.Write(to, CopyValue(member.Read(from)));
    }

    object? CopyValue(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject o:
                // A reference to something outside the copied part has no entry and stays as it
                // is.
                return copies.GetValueOrDefault(o, o);
            case Transform t:
                // Transforms aren't in the map themselves, so they are found through their owner.
                return copies.TryGetValue(t.Owner, out var owner) ? ((SceneObject)owner).Transform : t;
            case Array { Rank: 1 } source:
                var array = Array.CreateInstance(source.GetType().GetElementType()!, source.Length);
                for (var i = 0; i < source.Length; i++) array.SetValue(CopyValue(source.GetValue(i)), i);
                return array;
            case IList source when value.GetType().IsGenericType:
                var list = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in source) list.Add(CopyValue(item));
                return list;
        }
        // Without settings there is nothing to copy member by member: numbers and enums end here,
        // and other class instances are shared with the source.
        if (Settings.Of(value.GetType()).Count == 0) return value;
        var record = Activator.CreateInstance(value.GetType())!;
        CopyMembers(value, record);
        return record;
    }
}
