namespace Velmor.Engine;

/// <summary>Turns input into interface events. The event system lets one module work at a time.</summary>
public abstract class InputModule : Component
{
    protected EventSystem Events { get; private set; } = null!;

    /// <summary>Whether the machine has what this module needs.</summary>
    public virtual bool IsModuleSupported() => true;

    /// <summary>Whether the module has a reason to take over, such as a key of its own going down.</summary>
    public virtual bool ShouldActivateModule() => true;

    /// <summary>Runs when the module begins to work.</summary>
    public virtual void ActivateModule() { }

    /// <summary>Runs when another module takes over or this one is switched off.</summary>
    public virtual void DeactivateModule() { }

    /// <summary>Runs every frame for every module, before one of them works.</summary>
    public virtual void UpdateModule() { }

    /// <summary>Sends this frame's events.</summary>
    public abstract void Process();

    /// <summary>True when the pointer is over a graphic.</summary>
    public virtual bool IsPointerOver(int pointerId) => false;

    protected internal override void OnEnabled()
    {
        Events = World.Get<UserInterface>().Events;
        Events.Add(this);
    }

    protected internal override void OnDisabled() => Events.Remove(this);
}
