using System.Numerics;

namespace Velmor.Engine;

/// <summary>Knows the selected object, and lets one input module at a time turn input into interface events.</summary>
public sealed class EventSystem
{
    readonly World world;
    readonly List<InputModule> modules = [];
    readonly EventData selection;
    SceneObject? selected;
    InputModule? current;

    internal EventSystem(UserInterface ui, World world)
    {
        this.world = world;
        Hits = new HitTesting(ui);
        selection = new EventData(this);
    }

    /// <summary>Finds what lies under a point.</summary>
    public HitTesting Hits { get; }

    /// <summary>The object that keys and pad speak to.</summary>
    public SceneObject? Selected => selected.OrNull();

    /// <summary>What a module selects when it starts to work and nothing is selected.</summary>
    public SceneObject? FirstSelected { get; set; }

    /// <summary>True while the old and the new object are being told of a change; a further change is refused then.</summary>
    public bool IsSelecting { get; private set; }

    /// <summary>False keeps moves, submits and cancels from the selected object.</summary>
    public bool SendsNavigation { get; set; } = true;

    /// <summary>How many pixels a pressed pointer moves before that is a drag.</summary>
    public float DragThreshold { get; set; } = 10f;

    /// <summary>The module that works at the moment.</summary>
    public InputModule? CurrentModule => current.OrNull();

    /// <summary>Makes an object, or none, the selected one and tells the old and the new.</summary>
    public void Select(SceneObject? target)
    {
        target = target.OrNull();
        if (IsSelecting || ReferenceEquals(Selected, target)) return;
        IsSelecting = true;
        var old = Selected;
        selected = target;
        InterfaceEvents.Deselect.Send(old, Fresh());
        InterfaceEvents.Select.Send(target, Fresh());
        IsSelecting = false;
    }

    /// <summary>True when the pointer is over a graphic of the interface.</summary>
    public bool IsOverInterface(int pointerId) => CurrentModule?.IsPointerOver(pointerId) ?? false;

    /// <summary>An event without content, for use within one call.</summary>
    public EventData Fresh()
    {
        selection.Used = false;
        return selection;
    }

    /// <summary>Tells the objects between the old and the new one under a pointer of its departure and arrival.</summary>
    public void SetEntered(PointerEvent e, SceneObject? target)
    {
        target = target.OrNull();
        var hovered = e.Hovered;
        if (target is not null && ReferenceEquals(e.Entered, target)) return;
        for (var i = 0; i < hovered.Count; i++)
        {
            if (IsWithin(target, hovered[i])) continue;
            var left = hovered[i];
            hovered.RemoveAt(i--);
            InterfaceEvents.PointerExit.Send(left, e);
        }
        e.Entered = target;
        for (var o = target; o is not null; o = o.Parent)
        {
            if (hovered.Contains(o)) break;
            hovered.Add(o);
            InterfaceEvents.PointerEnter.Send(o, e);
        }
    }

    internal void Add(InputModule module) => modules.Add(module);

    internal void Remove(InputModule module)
    {
        modules.Remove(module);
        if (!ReferenceEquals(current, module)) return;
        module.DeactivateModule();
        current = null;
    }

    internal void Update()
    {
        for (var i = 0; i < modules.Count; i++) modules[i].UpdateModule();
        for (var i = 0; i < modules.Count; i++)
        {
            if (!modules[i].IsModuleSupported() || !modules[i].ShouldActivateModule()) continue;
            Activate(modules[i]);
            break;
        }
        if (current is null)
            for (var i = 0; i < modules.Count && current is null; i++)
                if (modules[i].IsModuleSupported()) Activate(modules[i]);
        current?.Process();
    }

    void Activate(InputModule module)
    {
        if (ReferenceEquals(current, module)) return;
        current?.DeactivateModule();
        current = module;
        module.ActivateModule();
    }

    static bool IsWithin(SceneObject? o, SceneObject ancestor)
    {
        for (; o is not null; o = o.Parent)
            if (ReferenceEquals(o, ancestor)) return true;
        return false;
    }
}
