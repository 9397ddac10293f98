namespace Velmor.Engine;

/// <summary>Collects what has to be arranged anew, and arranges it once a frame: first all widths, then all heights.</summary>
public sealed class LayoutQueue(World world)
{
    /// <summary>How often one frame may start over because arranging one part has changed another.</summary>
    const int MaxRounds = 8;

    readonly List<LayoutGroup> groups = [];
    List<SceneObject> marked = [];
    List<SceneObject> taken = [];
    SceneObject? arranging;
    int hierarchySeen = -1;

    /// <summary>Arranges an object and all below it inside this call.</summary>
    public void Rebuild(SceneObject root)
    {
        var before = arranging;
        arranging = root;
        try
        {
            Arrange(root, 0);
            Arrange(root, 1);
        }
        finally
        {
            arranging = before;
        }
    }

    /// <summary>Notes that what an object wants has changed, so that the groups and fitters above it must look again.</summary>
    internal static void Mark(SceneObject o)
    {
        o.World.GetOrNull<UserInterface>()?.Layout.Add(o);
    }

    internal void Add(LayoutGroup group) => groups.Add(group);

    internal void Remove(LayoutGroup group) => groups.Remove(group);

    internal void Run()
    {
        NoticeChildren();
        for (var round = 0; round < MaxRounds && marked.Count > 0; round++)
        {
            (marked, taken) = (taken, marked);
            for (var i = 0; i < taken.Count; i++)
                if (taken[i] is { IsDestroyed: false, IsActive: true } root) Rebuild(root);
            taken.Clear();
        }
        marked.Clear();
    }

    void Add(SceneObject o)
    {
        var root = Arranges(o) ? o : null;
        for (var p = o.Parent; p is not null && Arranges(p); p = p.Parent) root = p;
        if (root is not null && !IsArranging(root) && !marked.Contains(root)) marked.Add(root);
    }

    // Children come, go and change places without telling their group, so each group compares them when anything moved.
    void NoticeChildren()
    {
        if (hierarchySeen == world.HierarchyVersion) return;
        hierarchySeen = world.HierarchyVersion;
        for (var i = 0; i < groups.Count; i++)
            if (groups[i].ChildrenChanged()) groups[i].MarkLayout();
    }

    /// <summary>True when the running arrangement comes by here anyway.</summary>
    bool IsArranging(SceneObject o)
    {
        if (arranging is null) return false;
        for (var p = o; p is not null; p = p.Parent)
            if (ReferenceEquals(p, arranging)) return true;
        return false;
    }

    static bool Arranges(SceneObject o)
    {
        var components = o.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is LayoutGroup or ContentSizeFitter && components[i].IsRunning) return true;
        return false;
    }

    static void Arrange(SceneObject o, int axis)
    {
        var components = o.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is ContentSizeFitter { IsRunning: true } fitter) fitter.Fit(axis);
        for (var i = 0; i < components.Count; i++)
            if (components[i] is LayoutGroup { IsRunning: true } group) group.Arrange(axis);
        var children = o.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].IsActive) Arrange(children[i], axis);
    }
}
