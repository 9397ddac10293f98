namespace Velmor.Engine;

/// <summary>The graphics of one canvas in the order in which they are drawn. It is looked up anew only after something has changed.</summary>
sealed class CanvasContent(Canvas canvas)
{
    readonly List<Graphic> graphics = [];
    int hierarchySeen = -1;
    int lookSeen = -1;

    internal IReadOnlyList<Graphic> Graphics
    {
        get
        {
            Refresh();
            return graphics;
        }
    }

    void Refresh()
    {
        var look = canvas.World.Get<UserInterface>().LookVersion;
        if (hierarchySeen == canvas.World.HierarchyVersion && lookSeen == look) return;
        (hierarchySeen, lookSeen) = (canvas.World.HierarchyVersion, look);
        graphics.Clear();
        Collect(canvas.Owner);
    }

    void Collect(SceneObject o)
    {
        if (!o.IsActive || o.Get<Canvas>() is { IsLayer: true, IsRunning: true } other && !ReferenceEquals(other, canvas)) return;
        var components = o.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Graphic { IsRunning: true } graphic) graphics.Add(graphic);
        var children = o.Children;
        for (var i = 0; i < children.Count; i++) Collect(children[i]);
    }
}
