namespace Velmor.Engine;

/// <summary>A loaded scene: a named set of root objects that come and go together.</summary>
public sealed class Scene
{
    internal Scene(World world, string name)
    {
        World = world;
        Name = name;
    }

    public World World { get; }

    public string Name { get; }

    public bool IsLoaded { get; internal set; } = true;

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];

    /// <summary>Adds an object at the top of the scene.</summary>
    public SceneObject Add(string name)
    {
        var added = new SceneObject(World, name);
        added.MoveTo(this);
        return added;
    }

    /// <summary>Adds new objects at the top, all of them before the first hook runs.</summary>
    internal void Add(IReadOnlyList<SceneObject> roots)
    {
        RootList.AddRange(roots);
        foreach (var root in roots) root.SetScene(this);
        foreach (var root in roots) root.RefreshActive();
        World.HierarchyVersion++;
    }
}
