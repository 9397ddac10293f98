using System.Collections;

namespace Velmor.Engine;

/// <summary>
/// A piece of behaviour or data on a scene object. Hooks run in this order: <see cref="OnCreated"/> inside the call that
/// adds the component, <see cref="OnEnabled"/>, <see cref="OnStarted"/> before the first frame, then the frame hooks,
/// <see cref="OnDisabled"/>, <see cref="OnDestroyed"/>. On an inactive object the first two wait until it is activated.
/// </summary>
public abstract class Component : EngineObject
{
    bool enabled = true;
    List<IDisposable>? possessions;

    /// <summary>Unique among all objects and components of the run.</summary>
    public int Id { get; private set; }

    /// <summary>The scene object that carries this component.</summary>
    public SceneObject Owner { get; private set; } = null!;

    public World World => Owner.World;

    public Transform Transform => Owner.Transform;

    /// <summary>The component's own switch; it works only while its object is active too.</summary>
    [Setting]
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (IsCreated && !IsDestroyed) Lifecycle.Refresh(this);
        }
    }

    /// <summary>Enabled, on an active object, in a scene: the state in which frame hooks run.</summary>
    public bool IsRunning { get; internal set; }

    internal bool IsCreated { get; set; }

    internal bool IsStarted { get; set; }

    /// <summary>Its last hooks run or have run: nothing switches it on again.</summary>
    internal bool IsLeaving { get; set; }

    /// <summary>Runs once, inside the call that adds or copies the component.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Runs whenever the component begins to work.</summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>Runs once, before the component's first frame hook.</summary>
    protected internal virtual void OnStarted() { }

    /// <summary>Runs with every fixed step of the simulation.</summary>
    protected internal virtual void OnFixedStep() { }

    /// <summary>Runs every frame.</summary>
    protected internal virtual void OnFrame() { }

    /// <summary>Runs every frame after all <see cref="OnFrame"/> hooks, routines and animations.</summary>
    protected internal virtual void OnLateFrame() { }

    /// <summary>Runs whenever the component stops working, and before it is destroyed.</summary>
    protected internal virtual void OnDisabled() { }

    /// <summary>Runs once while the component and its object can still be read.</summary>
    protected internal virtual void OnDestroyed() { }

    /// <summary>The window got or lost the player's attention.</summary>
    protected internal virtual void OnFocusChanged(bool focused) { }

    /// <summary>The whole program stood still for seconds: called with true, then with false as frames go on.</summary>
    protected internal virtual void OnSuspended(bool suspended) { }

    /// <summary>The first component of this type on the same object.</summary>
    public T? Get<T>() where T : class => Owner.Get<T>();

    /// <summary>
    /// Starts a routine; its first step runs inside this call. It ends with this component or when its object is deactivated.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => World.Routines.Start(steps, this);

    /// <summary>Ends all routines that this component started.</summary>
    public void StopRoutines() => World.Routines.StopAll(this);

    /// <summary>Removes the component at the end of the frame; its object stays.</summary>
    public void Destroy() => World.Destruction.Later(this);

    /// <summary>Removes the component inside this call.</summary>
    public void DestroyNow() => World.Destruction.Now(this);

    /// <summary>
    /// Runs when the object has got another parent, before it wakes there, and on inactive objects too. Either its place in
    /// the world was kept or the one relative to its parent.
    /// </summary>
    internal virtual void OnParentChanged(bool worldPlacementKept) { }

    internal void Attach(SceneObject owner)
    {
        Owner = owner;
        Id = owner.World.NextId();
        if (Name.Length == 0) Name = GetType().Name;
    }

    /// <summary>Disposes something together with the component.</summary>
    internal void Own(IDisposable possession)
    {
        if (IsDestroyed) possession.Dispose();
        else (possessions ??= []).Add(possession);
    }

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        if (possessions is null) return;
        foreach (var possession in possessions) possession.Dispose();
        possessions = null;
    }
}
