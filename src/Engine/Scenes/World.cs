using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// All that one client's engine holds: scenes with their objects, the clock, routines, and the parts of the engine that
/// join the frame (drawing, collision, interface and so on). Several worlds can stand side by side in one process.
/// </summary>
public sealed class World : IDisposable
{
    readonly Dictionary<Type, object> parts = [];
    readonly List<IDisposable> disposables = [];
    readonly List<Action>[] systems;
    readonly List<Scene> scenes = [];
    int lastId;
    int faultyFrames;
    bool isFaulty;

    public World(ITimeSource time, FrameOrder? order = null, bool framesWaitForWork = false)
    {
        Log = new Log();
        Clock = new Clock(time);
        Routines = new RoutineScheduler(Clock, Log);
        Work = new BackgroundWork(Log, framesWaitForWork);
        Hooks = new Hooks(order ?? new FrameOrder());
        Destruction = new Destruction(this);
        systems = [.. Enum.GetValues<FramePhase>().Select(_ => new List<Action>())];
        PersistentScene = new Scene(this, "Persistent");
        ActiveScene = AddScene("Start");
    }

    /// <summary>Raised after a scene's objects have been created; true when it was added to the scenes already there.</summary>
    public event Action<Scene, bool>? SceneLoaded;

    /// <summary>Raised after a scene's objects have been destroyed.</summary>
    public event Action<Scene>? SceneUnloaded;

    /// <summary>Raised when another scene becomes the active one. One that is being loaded has no objects yet.</summary>
    public event Action? ActiveSceneChanged;

    public Clock Clock { get; }

    public Log Log { get; }

    public RoutineScheduler Routines { get; }

    /// <summary>Work on other threads, whose results reach the main thread once a frame.</summary>
    public BackgroundWork Work { get; }

    /// <summary>Holds the objects that outlive scene changes.</summary>
    public Scene PersistentScene { get; }

    /// <summary>Where new objects go.</summary>
    public Scene ActiveScene
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ActiveSceneChanged.Tell(Log, static l => l());
        }
    }

    /// <summary>True from the moment at which the world begins to destroy everything, because the program ends.</summary>
    public bool IsEnding { get; private set; }

    /// <summary>In so many frames in a row a part of the engine may fail. The next fault leaves the frame.</summary>
    public int MostFaultyFrames { get; set; }

    /// <summary>The loaded scenes, oldest first, without the persistent one.</summary>
    public IReadOnlyList<Scene> Scenes => scenes;

    /// <summary>
    /// Grows whenever objects come, go, move in the hierarchy or are switched: lists made from it can be kept until then.
    /// </summary>
    public int HierarchyVersion { get; internal set; }

    internal Hooks Hooks { get; }

    internal Destruction Destruction { get; }

    internal ComponentIndex Components { get; } = new();

    internal TagIndex Tags { get; } = new();

    /// <summary>Gives the world a part that others reach by its type with <see cref="Get{T}"/>. It is disposed with the world.</summary>
    public T Add<T>(T part) where T : class
    {
        parts.Add(typeof(T), part);
        if (part is IDisposable disposable) disposables.Add(disposable);
        return part;
    }

    /// <summary>The world's part of this type.</summary>
    public T Get<T>() where T : class =>
        parts.TryGetValue(typeof(T), out var part) ? (T)part : throw new InvalidOperationException($"This world has no {typeof(T).Name}");

    /// <summary>The world's part of this type, made on first use.</summary>
    public T GetOrAdd<T>(Func<World, T> make) where T : class => parts.TryGetValue(typeof(T), out var part) ? (T)part : Add(make(this));

    /// <summary>The world's part of this type, or null.</summary>
    public T? GetOrNull<T>() where T : class => (T?)parts.GetValueOrDefault(typeof(T));

    /// <summary>Lets a part of the engine run in a phase of every frame, after the ones that joined before it.</summary>
    public void Join(FramePhase phase, Action step) => systems[(int)phase].Add(step);

    /// <summary>Adds an object at the top of the active scene.</summary>
    public SceneObject AddObject(string name) => ActiveScene.Add(name);

    /// <summary>
    /// Adds an object that belongs to no scene: a template. Its hooks never run; <see cref="Copy"/> makes living objects of it.
    /// </summary>
    public SceneObject AddTemplate(string name) => new(this, name);

    /// <summary>Copies a template into a new one of the same name.</summary>
    public SceneObject CopyTemplate(SceneObject source)
    {
        var copy = Copier.Copy(source);
        copy.Name = source.Name;
        return copy;
    }

    /// <summary>
    /// Copies an object or template with all below it, named with "(Clone)" at the end. Hooks run inside this call,
    /// unless the copy is inactive.
    /// </summary>
    public SceneObject Copy(SceneObject source, SceneObject? parent = null, bool keepWorldPlacement = false)
    {
        var copy = Copier.Copy(source);
        if (parent is null) copy.MoveTo(ActiveScene);
        else copy.SetParent(parent, keepWorldPlacement);
        return copy;
    }

    /// <summary>Copies an object or template to a place in the world.</summary>
    public SceneObject Copy(SceneObject source, Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        var copy = Copier.Copy(source);
        copy.Transform.SetLocal(position, rotation);
        if (parent is null) copy.MoveTo(ActiveScene);
        else copy.SetParent(parent, keepWorldPlacement: true);
        return copy;
    }

    /// <summary>The first active object at a path; "/Name" asks for a root, a name without a slash for any object.</summary>
    public SceneObject? Find(string path)
    {
        var rooted = path.StartsWith('/');
        var names = path.Trim('/').Split('/');
        foreach (var scene in scenes.Append(PersistentScene))
            foreach (var root in scene.RootList)
                if (Find(root, names, rooted) is { } found) return found;
        return null;
    }

    /// <summary>The objects that carry a tag, in the order in which they got it.</summary>
    public IReadOnlyList<SceneObject> FindTagged(string tag) => Tags.With(tag);

    /// <summary>The oldest component of this type in the loaded scenes.</summary>
    public T? FindFirst<T>(bool includeInactive = false) where T : class => Components.First<T>(includeInactive);

    /// <summary>Adds all components of this type in the loaded scenes to a list.</summary>
    public void FindAll<T>(List<T> into, bool includeInactive = false) where T : class => Components.Collect(into, includeInactive);

    /// <summary>Adds an empty scene. Whoever fills it calls <see cref="ReportLoaded"/> afterwards.</summary>
    public Scene AddScene(string name)
    {
        var scene = new Scene(this, name);
        scenes.Add(scene);
        return scene;
    }

    /// <summary>Tells everybody that a scene stands.</summary>
    public void ReportLoaded(Scene scene, bool additive) => SceneLoaded.Tell(Log, l => l(scene, additive));

    /// <summary>Destroys a scene with all its objects.</summary>
    public void Unload(Scene scene)
    {
        if (!scene.IsLoaded) return;
        // The oldest first: lists of components find it at their beginning.
        while (scene.RootList.Count > 0) Destruction.Now(scene.RootList[0]);
        scene.IsLoaded = false;
        scenes.Remove(scene);
        if (ReferenceEquals(ActiveScene, scene) && scenes.Count > 0) ActiveScene = scenes[^1];
        SceneUnloaded.Tell(Log, l => l(scene));
    }

    /// <summary>Runs one frame. <paramref name="draw"/> is false when there is nothing to draw on: all else runs the same.</summary>
    public void StepFrame(bool draw)
    {
        Clock.Advance();
        Work.DeliverResults();
        RunSystems(FramePhase.Input);
        if (Clock.Scale > 0)
        {
            Hooks.RunFixedStep();
            RunSystems(FramePhase.FixedStep);
        }
        Hooks.RunFrame();
        RunSystems(FramePhase.Frame);
        Routines.StepAll();
        RunSystems(FramePhase.Routines);
        RunSystems(FramePhase.Animation);
        Hooks.RunLate();
        RunSystems(FramePhase.Late);
        Destruction.Flush();
        RunSystems(FramePhase.Culling);
        if (draw) RunSystems(FramePhase.Drawing);
        Routines.StepFrameEnd();
        RunSystems(FramePhase.End);
        Destruction.Flush();
        (faultyFrames, isFaulty) = (isFaulty ? faultyFrames + 1 : 0, false);
    }

    /// <summary>Tells all components that the window got or lost the player's attention.</summary>
    public void ReportFocus(bool focused) => Tell(c => c.OnFocusChanged(focused));

    /// <summary>Tells all components that frames stopped for seconds, or go on again.</summary>
    public void ReportSuspended(bool suspended) => Tell(c => c.OnSuspended(suspended));

    /// <summary>Destroys all scenes, then disposes the world's parts, latest first.</summary>
    public void Dispose()
    {
        IsEnding = true;
        while (scenes.Count > 0) Unload(scenes[^1]);
        while (PersistentScene.RootList.Count > 0) Destruction.Now(PersistentScene.RootList[^1]);
        for (var i = disposables.Count - 1; i >= 0; i--) disposables[i].Dispose();
        disposables.Clear();
    }

    internal int NextId() => ++lastId;

    void RunSystems(FramePhase phase)
    {
        var joined = systems[(int)phase];
        for (var i = 0; i < joined.Count; i++)
        {
            try
            {
                joined[i]();
            }
            catch (Exception e) when (faultyFrames < MostFaultyFrames)
            {
                isFaulty = true;
                Log.Error(e.ToString());
            }
        }
    }

    void Tell(Action<Component> hook)
    {
        var all = new List<Component>();
        FindAll(all);
        foreach (var component in all)
            if (component.IsCreated && !component.IsDestroyed) Lifecycle.Guard(component, hook);
    }

    static SceneObject? Find(SceneObject o, string[] names, bool rooted)
    {
        if (!o.IsActive) return null;
        if (o.Name == names[0] && FindBelow(o, names, 1) is { } found) return found;
        if (rooted) return null;
        foreach (var child in o.Children)
            if (Find(child, names, rooted) is { } deeper) return deeper;
        return null;
    }

    static SceneObject? FindBelow(SceneObject o, string[] names, int at)
    {
        if (at == names.Length) return o;
        foreach (var child in o.Children)
            if (child.IsActive && child.Name == names[at] && FindBelow(child, names, at + 1) is { } found) return found;
        return null;
    }
}
