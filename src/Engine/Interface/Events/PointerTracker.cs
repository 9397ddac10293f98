using System.Numerics;

namespace Velmor.Engine;

/// <summary>
/// Turns the fingers and the mouse into pointer events. Order matters where something is let go: up, then click or drop,
/// then the end of the drag.
/// </summary>
public sealed class PointerTracker(EventSystem events, InputState input, Clock clock)
{
    /// <summary>Two presses within this many seconds are a double click.</summary>
    const double ClickSpan = 0.3;

    const int RightButton = -2;
    const int MiddleButton = -3;

    readonly Dictionary<int, PointerEvent> pointers = [];

    /// <summary>The object under the mouse.</summary>
    public SceneObject? UnderMouse => pointers.GetValueOrDefault(0)?.Hit.Object;

    /// <summary>Sends all pointer events of this frame: those of the fingers, or the mouse's when there is none.</summary>
    public void Process()
    {
        if (!ProcessFingers()) ProcessMouse();
    }

    /// <summary>True when the pointer is over a graphic.</summary>
    public bool IsOverInterface(int pointerId) => pointers.GetValueOrDefault(pointerId)?.Entered.OrNull() is not null;

    /// <summary>Ends all presses and drags, and leaves whatever the pointers had entered.</summary>
    public void Clear()
    {
        foreach (var pointer in pointers.Values)
        {
            Release(pointer);
            events.SetEntered(pointer, null);
        }
        pointers.Clear();
    }

    bool ProcessFingers()
    {
        // The mouse stands for finger 0; as itself it can also hover.
        var mouseActs = input.IsHeld(MouseButton.Left) || input.WentUp(MouseButton.Left);
        var any = false;
        var touches = input.Touches;
        for (var i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.IsIndirect || touch.Id == 0 && mouseActs) continue;
            any = true;
            var began = touch.Phase == TouchPhase.Began;
            var pointer = Move(touch.Id, touch.Position, began);
            if (began) Press(pointer, isFinger: true);
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled)
            {
                if (touch.Phase == TouchPhase.Canceled) pointer.CanClick = false;
                Release(pointer);
                events.SetEntered(pointer, null);
                pointers.Remove(touch.Id);
                continue;
            }
            events.SetEntered(pointer, pointer.Hit.Object);
            Drag(pointer);
        }
        return any;
    }

    void ProcessMouse()
    {
        ProcessButton(0, MouseButton.Left);
        var left = pointers[0];
        if (input.Wheel != Vector2.Zero)
        {
            left.Scroll = input.Wheel;
            InterfaceEvents.Scroll.SendUp(left.Hit.Object, left);
            left.Scroll = Vector2.Zero;
        }
        ProcessButton(RightButton, MouseButton.Right);
        ProcessButton(MiddleButton, MouseButton.Middle);
    }

    void ProcessButton(int id, MouseButton button)
    {
        var (down, up) = (input.WentDown(button), input.WentUp(button));
        if (id != 0 && !down && !up && !input.IsHeld(button)) return;
        var pointer = Move(id, input.MousePosition, isNew: false);
        pointer.Button = button;
        if (down) Press(pointer, isFinger: false);
        // A button that the window's loss of focus has let go was not let go by the player. Later clicks may come without the focus.
        if (up && input.LostFocus) pointer.CanClick = false;
        if (up) Release(pointer);
        if (id == 0) events.SetEntered(pointer, input.MouseRests ? null : pointer.Hit.Object);
        Drag(pointer);
    }

    PointerEvent Move(int id, Vector2 position, bool isNew)
    {
        if (!pointers.TryGetValue(id, out var pointer))
        {
            pointers[id] = pointer = new PointerEvent(events) { PointerId = id, Position = position };
            isNew = true;
        }
        pointer.Used = false;
        pointer.Delta = isNew ? Vector2.Zero : position - pointer.Position;
        pointer.Position = position;
        pointer.Hit = events.Hits.First(position);
        return pointer;
    }

    void Press(PointerEvent pointer, bool isFinger)
    {
        // The mouse shares its pointer with the first finger, which may still be down and hear no more of its end.
        pointer.CanClick = false;
        Release(pointer);
        var touched = pointer.Hit.Object;
        pointer.CanClick = true;
        pointer.Delta = Vector2.Zero;
        pointer.IsDragging = false;
        pointer.UsesDragThreshold = true;
        pointer.PressPosition = pointer.Position;
        pointer.PressHit = pointer.Hit;

        // A finger on empty ground keeps the selection, a mouse click there clears it.
        var selectable = InterfaceEvents.Select.TakerOf(touched);
        if (!ReferenceEquals(selectable, events.Selected) && (selectable is not null || !isFinger)) events.Select(null);
        if (isFinger) events.SetEntered(pointer, touched);

        var pressed = InterfaceEvents.PointerDown.SendUp(touched, pointer) ?? InterfaceEvents.PointerClick.TakerOf(touched);
        var isSame = pressed is not null && ReferenceEquals(pressed, pointer.LastPressed);
        pointer.ClickCount = isSame && clock.UnscaledNow - pointer.PressTime < ClickSpan ? pointer.ClickCount + 1 : 1;
        pointer.PressTime = clock.UnscaledNow;
        pointer.Pressed = pressed;
        pointer.LastPressed = pressed;

        pointer.Dragged = InterfaceEvents.Drag.TakerOf(touched);
        InterfaceEvents.InitializeDrag.Send(pointer.Dragged, pointer);
    }

    void Drag(PointerEvent pointer)
    {
        if (!pointer.Dragged.Exists() || pointer.Delta == Vector2.Zero) return;
        if (!pointer.IsDragging)
        {
            var way = pointer.Position - pointer.PressPosition;
            if (pointer.UsesDragThreshold && way.LengthSquared() < events.DragThreshold * events.DragThreshold) return;
            pointer.IsDragging = true;
            pointer.CanClick = false;
            InterfaceEvents.BeginDrag.Send(pointer.Dragged, pointer);
            // Whoever was pressed and isn't dragged must not stay down: the press has become somebody else's drag.
            if (!ReferenceEquals(pointer.Pressed, pointer.Dragged))
            {
                InterfaceEvents.PointerUp.Send(pointer.Pressed, pointer);
                pointer.Pressed = null;
            }
        }
        InterfaceEvents.Drag.Send(pointer.Dragged, pointer);
    }

    static void Release(PointerEvent pointer)
    {
        var under = pointer.Hit.Object;
        InterfaceEvents.PointerUp.Send(pointer.Pressed, pointer);
        if (pointer.CanClick && pointer.Pressed.Exists() && ReferenceEquals(pointer.Pressed, InterfaceEvents.PointerClick.TakerOf(under)))
            InterfaceEvents.PointerClick.Send(pointer.Pressed, pointer);
        else if (pointer.IsDragging) InterfaceEvents.Drop.SendUp(under, pointer);
        if (pointer.IsDragging) InterfaceEvents.EndDrag.Send(pointer.Dragged, pointer);
        pointer.IsDragging = false;
        pointer.CanClick = false;
        pointer.Pressed = null;
        pointer.Dragged = null;
    }
}
