using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.CommandArrangement;

namespace Velmor.Game.Menus;

// A slot as the source and as the target of a drag. The target hears of the drop before the source hears of the end.
partial class CommandSlotMobileController : IBeginDrag, IDrag, IDrop, IEndDrag
{
    bool isDrag;

    /// <summary>The dragged command was put back where it came from.</summary>
    bool sameSlot;

    Action? endCallback;

    /// <summary>The dragged command has landed on another slot, which gave this one its own.</summary>
    public bool SwapSlots { get; set; }

    public void SetDragEndCallback(Action callback) => endCallback = callback;

    public void OnBeginDrag(PointerEvent e)
    {
        if (IsUnited() || !commandMenuController.TryBeginDrag(e)) return;
        isDrag = true;
        DragSlotController.Instance?.Show(slotId, ItemId, icon.Sprite);
    }

    public void OnDrag(PointerEvent e)
    {
        if (isDrag && IsOwner(e)) DragSlotController.Instance?.SetPosition(e.Position);
    }

    public void OnDrop(PointerEvent e)
    {
        if (IsUnited() || !IsOwner(e)) return;
        AudioManager.Instance?.PlaySE(SE.DECISION);
        if (e.Dragged?.Get<ISInventoryItemCommandMenuMobile>() is not null)
        {
            if (DragItemController.Instance?.GetItemId() is >= 0 and var item) commandMenuController.SetCommand(slotId, item);
        }
        else
        {
            if (DragSlotController.Instance is not { } ghost || ghost.GetItemId() < 0) return;
            TakeCommand(ghost.GetSlotId(), ghost.GetItemId());
        }
        endCallback?.Invoke();
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (isDrag && IsOwner(e)) FinishDrag();
    }

    protected override void OnDisabled()
    {
        if (isDrag) LetGo();
    }

    // The finger has left the screen while the game was away.
    protected override void OnSuspended(bool suspended)
    {
        if (!suspended && isDrag) FinishDrag();
    }

    bool IsOwner(PointerEvent e) => e.PointerId == commandMenuController.DragPointerId;

    void TakeCommand(int source, int item)
    {
        sameSlot = source == slotId;
        if (!sameSlot)
        {
            commandMenuController.SetCommand(source, ItemId);
            commandMenuController.SetSwapSlots(source);
        }
        commandMenuController.SetCommand(slotId, item);
    }

    void FinishDrag()
    {
        var hasLanded = SwapSlots || sameSlot;
        LetGo();
        if (IsUnited()) return;
        if (!hasLanded) commandMenuController.SetCommand(slotId, NoCommand);
        endCallback?.Invoke();
    }

    void LetGo()
    {
        DragSlotController.Instance?.Hide();
        commandMenuController.DragPointerId = PointerEvent.NoPointer;
        (isDrag, SwapSlots, sameSlot) = (false, false, false);
    }
}
