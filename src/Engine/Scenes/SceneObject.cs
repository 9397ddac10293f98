namespace Velmor.Engine;

/// <summary>A node of the scene: a name, a place, children, and the components that give it behaviour.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    string tag = "";
    bool active = true;

    internal SceneObject(World world, string name)
    {
        World = world;
        Name = name;
        Id = world.NextId();
        Transform = new Transform(this);
    }

    /// <summary>Unique among all objects and components of the run.</summary>
    public int Id { get; }

    public World World { get; }

    public Transform Transform { get; }

    /// <summary>The template whose topmost object this is; null for all others.</summary>
    public Template? Template { get; internal set; }

    /// <summary>The scene the object stands in; null for templates, whose hooks never run.</summary>
    public Scene? Scene { get; private set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>0 to 31: what cameras, lights and ray casts select by.</summary>
    public int Layer { get; set; }

    /// <summary>A mark by which objects are found; empty for none.</summary>
    public string Tag
    {
        get => tag;
        set
        {
            if (tag == value) return;
            World.Tags.Move(this, tag, value);
            tag = value;
        }
    }

    /// <summary>The object's own switch. It also depends on its parents: see <see cref="IsActive"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            RefreshActive();
        }
    }

    /// <summary>True when this object and all its parents are switched on, in a loaded scene.</summary>
    public bool IsActive { get; private set; }

    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>The place among the parent's children, or among the scene's roots.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            World.HierarchyVersion++;
        }
    }

    internal bool IsLeaving { get; set; }

    List<SceneObject>? Siblings => Parent is { } p ? p.children : Scene?.RootList;

    /// <summary>Adds a new object below this one.</summary>
    public SceneObject AddChild(string name)
    {
        var child = new SceneObject(World, name) { Layer = Layer };
        child.SetParent(this, keepWorldPlacement: false);
        return child;
    }

    /// <summary>Adds a component; its created hook has run when this returns, unless the object is inactive.</summary>
    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>Adds a component of a type known only at run time.</summary>
    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    /// <summary>The first component of this type, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed) return match;
        return null;
    }

    /// <summary>The object's component of this type, added when it has none.</summary>
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of this type on this object or below it, in hierarchy order.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (includeInactive || IsActive)
            if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if ((includeInactive || child.active) && child.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>The first component of this type on this object or above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var o = this; o is not null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Adds every component of this type on this object and below it to a list, in hierarchy order.</summary>
    public void Collect<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive) return;
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed) into.Add(match);
        foreach (var child in children) child.Collect(into, includeInactive);
    }

    /// <summary>The object at a path below this one ("arm/hand"), inactive ones included.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (child.Name != name) continue;
            if (slash < 0) return child;
            if (child.Find(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>Moves the object below another one, or to the top of its scene.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlacement = true)
    {
        if (ReferenceEquals(parent, Parent) && Scene is not null) return;
        for (var o = parent; o is not null; o = o.Parent)
            if (ReferenceEquals(o, this)) throw new InvalidOperationException($"{Name} can't be placed below itself");
        var (position, rotation, scale) = (Transform.Position, Transform.Rotation, Transform.WorldScale);
        var scene = parent is null ? Scene : parent.Scene;
        Siblings?.Remove(this);
        Parent = parent;
        if (parent is not null) parent.children.Add(this);
        else scene?.RootList.Add(this);
        if (keepWorldPlacement)
        {
            Transform.LocalScale = parent is null ? scale : Divide(scale, parent.Transform.WorldScale);
            Transform.Rotation = rotation;
            Transform.Position = position;
        }
        Transform.Invalidate();
        for (var i = 0; i < components.Count; i++) components[i].OnParentChanged(keepWorldPlacement);
        EnterScene(scene);
        World.HierarchyVersion++;
    }

    /// <summary>Moves a root object, with all below it, to another scene.</summary>
    public void MoveTo(Scene scene)
    {
        if (Parent is not null) throw new InvalidOperationException($"{Name} stands below {Parent.Name}; only roots move between scenes");
        Scene?.RootList.Remove(this);
        scene.RootList.Add(this);
        EnterScene(scene);
        World.HierarchyVersion++;
    }

    /// <summary>Lets the object outlive scene changes.</summary>
    public void KeepAcrossScenes() => Root.MoveTo(World.PersistentScene);

    /// <summary>Removes the object and all below it at the end of the frame.</summary>
    public void Destroy() => World.Destruction.Later(this);

    /// <summary>Removes the object and all below it inside this call.</summary>
    public void DestroyNow() => World.Destruction.Now(this);

    internal Component Add(Component component)
    {
        Attach(component);
        Lifecycle.Refresh(component);
        return component;
    }

    /// <summary>Takes the memory ahead for so many children.</summary>
    public void ExpectChildren(int count) => children.EnsureCapacity(count);

    internal void Attach(Component component)
    {
        Hooks.Learn(component.GetType());
        component.Attach(this);
        components.Add(component);
        World.Components.Add(component);
    }

    internal void Detach(Component component) => components.Remove(component);

    internal void DetachFromParent()
    {
        Siblings?.Remove(this);
        Parent = null;
        Scene = null;
    }

    internal void MarkDestroyed()
    {
        World.Tags.Move(this, tag, "");
        IsActive = false;
        IsDestroyed = true;
    }

    /// <summary>Starts the running components here and below inside this call, and not only in the next frame.</summary>
    public void StartNow()
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i].IsRunning) World.Hooks.StartNow(components[i]);
        for (var i = 0; i < children.Count; i++) children[i].StartNow();
    }

    internal void RefreshActive()
    {
        var now = active && Scene is not null && (Parent is null || Parent.IsActive);
        if (now == IsActive) return;
        IsActive = now;
        World.HierarchyVersion++;
        // Hooks may add, remove or switch anything, so both lists are walked by index and looked at anew each time.
        for (var i = 0; i < components.Count && IsActive == now; i++) Lifecycle.Refresh(components[i]);
        for (var i = 0; i < children.Count && IsActive == now; i++) children[i].RefreshActive();
    }

    void EnterScene(Scene? scene)
    {
        if (!ReferenceEquals(Scene, scene)) SetScene(scene);
        RefreshActive();
    }

    internal void SetScene(Scene? scene)
    {
        Scene = scene;
        foreach (var child in children) child.SetScene(scene);
    }

    static System.Numerics.Vector3 Divide(System.Numerics.Vector3 a, System.Numerics.Vector3 b) =>
        new(b.X == 0 ? a.X : a.X / b.X, b.Y == 0 ? a.Y : a.Y / b.Y, b.Z == 0 ? a.Z : a.Z / b.Z);
}
