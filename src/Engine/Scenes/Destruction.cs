namespace Velmor.Engine;

/// <summary>
/// Destroys objects and components, at once or at the end of the frame. Their last hooks run while they can still be read.
/// </summary>
sealed class Destruction(World world)
{
    readonly List<EngineObject> doomed = [];

    internal void Later(EngineObject target) => doomed.Add(target);

    internal void Flush()
    {
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i].IsDestroyed) continue;
            if (doomed[i] is SceneObject o) Now(o);
            else Now((Component)doomed[i]);
        }
        doomed.Clear();
    }

    internal void Now(Component component)
    {
        if (component.IsDestroyed || component.IsLeaving) return;
        Leave(component);
        Remove(component);
    }

    internal void Now(SceneObject target)
    {
        if (target.IsDestroyed || target.IsLeaving) return;
        var subtree = new List<SceneObject>();
        Collect(target, subtree);
        foreach (var o in subtree)
            for (var i = o.Components.Count - 1; i >= 0; i--)
                if (o.Components[i].IsRunning) Lifecycle.Switch(o.Components[i], false);
        foreach (var o in subtree)
            for (var i = 0; i < o.Components.Count; i++)
                if (!o.Components[i].IsLeaving) Leave(o.Components[i]);
        foreach (var o in subtree)
        {
            while (o.Components.Count > 0) Remove(o.Components[^1]);
            o.MarkDestroyed();
        }
        target.DetachFromParent();
        world.HierarchyVersion++;
    }

    static void Leave(Component component)
    {
        component.IsLeaving = true;
        if (component.IsRunning) Lifecycle.Switch(component, false);
        if (component.IsCreated) Lifecycle.Guard(component, static c => c.OnDestroyed());
    }

    void Remove(Component component)
    {
        world.Routines.StopAll(component);
        world.Components.Remove(component);
        component.Owner.Detach(component);
        component.MarkDestroyed();
    }

    static void Collect(SceneObject o, List<SceneObject> into)
    {
        o.IsLeaving = true;
        into.Add(o);
        foreach (var child in o.Children) Collect(child, into);
    }
}
