/*
 * Delivers interface events to those components of an object that implement the handler interface
 * of the event's kind. Each kind pairs a handler type and a data type with a delegate that calls
 * the right method, and is kept as a static field for all senders to share. Send speaks to one
 * object, while SendUp first climbs the parents for an object that can take the event. The Used
 * mark is not looked at here, so it does not keep the event from an object's further handlers.
 */
namespace Velmor.Engine;

/// <summary>One kind of interface event, and the ways to send it.</summary>
public sealed class InterfaceEvent<THandler, TData>(Action<THandler, TData> call)
    where THandler : class
    where TData : EventData
{
    /// <summary>Calls every handler on the object; false when there is none that runs.</summary>
    public bool Send(SceneObject? target, TData data)
    {
        if (!target.Exists() || !target.IsActive) return false;
        var taken = false;
        var components = target.Components;
        // Going by index lets a handler add or remove components without the exception that a
        // foreach over a changed list would throw.
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component is not THandler handler || !component.IsRunning) continue;
            // Set before the call, so a handler that throws still counts as having taken the
            // event.
            taken = true;
            // An exception ends only this handler's turn, and the next one still gets the event.
            // EventSystem.Select relies on this: it resets IsSelecting after sending, without a
            // finally.
            try
            {
                call(handler, data);
            }
            catch (Exception e)
            {
                component.World.Log.Error($"{component.GetType().Name} on {component.Owner.Name}: {e}");
            }
        }
        return taken;
    }

    /// <summary>Sends to the first object from here upwards that has a handler, and says which it was.</summary>
    public SceneObject? SendUp(SceneObject? from, TData data)
    {
        // With no taker this sends to null, which does nothing, and returns null.
        var taker = TakerOf(from);
        Send(taker, data);
        return taker;
    }

    /// <summary>The first object from here upwards that has a handler.</summary>
    public SceneObject? TakerOf(SceneObject? from)
    {
        // The search begins with the object itself: from a label without a handler inside a button
        // that has one, it ends at the button.
        for (var o = from.OrNull(); o is not null; o = o.Parent)
            if (CanSend(o)) return o;
        return null;
    }

    /// <summary>True when the object has a handler that runs.</summary>
    public static bool CanSend(SceneObject? target)
    {
        // These are the same tests as in Send, so an object found here is one whose handlers Send
        // would call.
        if (!target.Exists() || !target.IsActive) return false;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is THandler && components[i].IsRunning) return true;
        return false;
    }
}

/// <summary>All kinds of interface events.</summary>
public static class InterfaceEvents
{
    /// <summary>
    /// EventSystem.SetEntered sends this to each newly entered object up the parents itself, so it
    /// uses Send and not SendUp.
    /// </summary>
    public static readonly InterfaceEvent<IPointerEnter, PointerEvent> PointerEnter = new(static (h, e) => h.OnPointerEnter(e));
    public static readonly InterfaceEvent<IPointerExit, PointerEvent> PointerExit = new(static (h, e) => h.OnPointerExit(e));
    public static readonly InterfaceEvent<IPointerDown, PointerEvent> PointerDown = new(static (h, e) => h.OnPointerDown(e));
    public static readonly InterfaceEvent<IPointerUp, PointerEvent> PointerUp = new(static (h, e) => h.OnPointerUp(e));
    public static readonly InterfaceEvent<IPointerClick, PointerEvent> PointerClick = new(static (h, e) => h.OnPointerClick(e));
    public static readonly InterfaceEvent<IInitializeDrag, PointerEvent> InitializeDrag = new(static (h, e) => h.OnInitializeDrag(e));
    public static readonly InterfaceEvent<IBeginDrag, PointerEvent> BeginDrag = new(static (h, e) => h.OnBeginDrag(e));
    public static readonly InterfaceEvent<IDrag, PointerEvent> Drag = new(static (h, e) => h.OnDrag(e));
    public static readonly InterfaceEvent<IEndDrag, PointerEvent> EndDrag = new(static (h, e) => h.OnEndDrag(e));
    public static readonly InterfaceEvent<IDrop, PointerEvent> Drop = new(static (h, e) => h.OnDrop(e));
    public static readonly InterfaceEvent<IScroll, PointerEvent> Scroll = new(static (h, e) => h.OnScroll(e));
    /// <summary>
    /// EventSystem.Select passes its one shared event here, so a handler should not keep it beyond
    /// the call.
    /// </summary>
    public static readonly InterfaceEvent<ISelect, EventData> Select = new(static (h, e) => h.OnSelect(e));
    public static readonly InterfaceEvent<IDeselect, EventData> Deselect = new(static (h, e) => h.OnDeselect(e));
    public static readonly InterfaceEvent<IUpdateSelected, EventData> UpdateSelected = new(static (h, e) => h.OnUpdateSelected(e));
    /// <summary>
    /// Needs a MoveEvent, which carries the direction; the plain event from EventSystem.Fresh does
    /// not fit.
    /// </summary>
    public static readonly InterfaceEvent<IMove, MoveEvent> Move = new(static (h, e) => h.OnMove(e));
    public static readonly InterfaceEvent<ISubmit, EventData> Submit = new(static (h, e) => h.OnSubmit(e));
    public static readonly InterfaceEvent<ICancel, EventData> Cancel = new(static (h, e) => h.OnCancel(e));
}
