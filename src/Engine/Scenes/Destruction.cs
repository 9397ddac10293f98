namespace Velmor.Engine;

/// <summary>
/// Destroys objects and components, at once or at the end of the frame. Their last hooks run while they can still be read.
/// </summary>
sealed class Destruction(World world)
{
    readonly List<EngineObject> doomed = new(256);

    /// <summary>The objects that are being destroyed. A last hook may destroy others, which then lie behind these.</summary>
    readonly List<SceneObject> leaving = new(256);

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
        var first = leaving.Count;
        Collect(target, leaving);
        var end = leaving.Count;
        for (var at = first; at < end; at++)
            for (var i = leaving[at].Components.Count - 1; i >= 0; i--)
                if (leaving[at].Components[i].IsRunning) Lifecycle.Switch(leaving[at].Components[i], false);
        for (var at = first; at < end; at++)
            for (var i = 0; i < leaving[at].Components.Count; i++)
                if (!leaving[at].Components[i].IsLeaving) Leave(leaving[at].Components[i]);
        for (var at = first; at < end; at++)
        {
            while (leaving[at].Components.Count > 0) Remove(leaving[at].Components[^1]);
            leaving[at].MarkDestroyed();
        }
        leaving.RemoveRange(first, end - first);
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
        // An enumerator of the interface would be an object for each node.
        for (var i = 0; i < o.Children.Count; i++) Collect(o.Children[i], into);
    }
}
