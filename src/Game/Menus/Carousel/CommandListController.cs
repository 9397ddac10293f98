using System.Collections;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>
/// A touch control for battle commands, with sample cards: sideways swipes turn it, a swipe up charges, a swipe down gives the
/// charge up, and a tap acts. The HUD has the ring in its place.
/// </summary>
public sealed partial class CommandListController : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    // What the core says of a member that is casting, charging or shielding.
    const int STAT_MAGIC = (int)Stat.Magic, STAT_CHARGE = (int)Stat.Charge, STAT_SHIELD = (int)Stat.Shield;

    /// <summary>The button whose name is changed and pressed.</summary>
    [Setting] VirtualButton? handle;

    [Setting] Image holdImge = null!;
    [Setting] Label holdText = null!;

    DraggedDirection draggedDir;
    bool isDragStart, isDragEnd, isPointUp;

    public enum DraggedDirection
    {
        Up,
        Down,
        Right,
        Left,
    }

    /// <summary>The member that is steered; without one the cards don't turn.</summary>
    public ObjectAdapter? objectAdapter { get; set; }

    /// <summary>The command on the card in the middle.</summary>
    public int slotIndex { get; private set; }

    VirtualControls Controls => World.Get<VirtualControls>();

    public void OnDragStart() => isDragStart |= !wait;

    public void OnEndDrag(PointerEvent data)
    {
        if (wait || !isDragStart) return;
        draggedDir = DirectionOf(data.Position - data.PressPosition);
        var count = DummyCommandListData.Instance?.GetListCount() ?? 1;
        if (draggedDir == DraggedDirection.Right) slotIndex = (slotIndex + 1) % count;
        if (draggedDir == DraggedDirection.Left) slotIndex = (slotIndex + count - 1) % count;
        isDragEnd = true;
    }

    public void OnPointerUp(PointerEvent e) => isPointUp |= !e.IsDragging;

    void IBeginDrag.OnBeginDrag(PointerEvent e) => OnDragStart();

    // Only who takes presses and moves is told of releases and drags.
    void IPointerDown.OnPointerDown(PointerEvent e) { }

    void IDrag.OnDrag(PointerEvent e) { }

    protected override void OnFrame()
    {
        if (handle is null) return;
        if (isDragEnd || isPointUp) InputControl(handle);
        ChangeCommandList();
    }

    protected override void OnDisabled()
    {
        if (handle is { ButtonName.Length: > 0 }) Controls.Release(handle.ButtonName);
        if (holdImge.Owner.Active) Controls.Release(InputAlias.Button.Action);
        holdImge.Owner.Active = false;
        (isDragStart, isDragEnd, isPointUp) = (false, false, false);
        if (wait) Rest();
    }

    static DraggedDirection DirectionOf(Vector2 way)
    {
        if (MathF.Abs(way.X) > MathF.Abs(way.Y)) return way.X > 0 ? DraggedDirection.Right : DraggedDirection.Left;
        return way.Y > 0 ? DraggedDirection.Up : DraggedDirection.Down;
    }

    void InputControl(VirtualButton button)
    {
        if (!isDragStart) Tap(button);
        else if (draggedDir == DraggedDirection.Up) Charge(button);
        else if (draggedDir == DraggedDirection.Down) StartRoutine(CancelCharge(button));
        else if (draggedDir == DraggedDirection.Right) StartRoutine(SendInputButton(button, InputAlias.Button.SwipeRight));
        else StartRoutine(SendInputButton(button, InputAlias.Button.SwipeLeft));
        (isDragStart, isDragEnd, isPointUp) = (false, false, false);
    }

    void Tap(VirtualButton button)
    {
        StartRoutine(SendInputButton(button, InputAlias.Button.Action));
        if (objectAdapter?.ActionStatus is STAT_MAGIC or STAT_CHARGE or STAT_SHIELD) holdImge.Owner.Active = false;
    }

    void Charge(VirtualButton button)
    {
        ShowCommand(slotIndex, holdImge, holdText);
        holdImge.Owner.Active = true;
        button.ButtonName = InputAlias.Button.Action;
        Controls.Press(button.ButtonName);
    }

    IEnumerator SendInputButton(VirtualButton button, string name)
    {
        button.ButtonName = name;
        Controls.Press(name);
        yield return null;
        Controls.Release(name);
    }

    IEnumerator CancelCharge(VirtualButton button)
    {
        holdImge.Owner.Active = false;
        yield return SendInputButton(button, InputAlias.Button.Hand);
        button.ButtonName = InputAlias.Button.Action;
        Controls.Release(button.ButtonName);
    }
}
