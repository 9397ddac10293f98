/*
 * Sorts the pointer events on a card into a tap, a scroll of the strip or a drag of its item.
 * OnBeginDrag chooses by direction, and OnDrag may still turn a scroll into an item drag, but not
 * back. The field drag holds the state of this card, while DragPointerId in the menu controller
 * names the pointer whose events count. Each way of ending goes through LetGo, which resets both.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.CommandArrangement;

namespace Velmor.Game.Menus;

/// <summary>
/// A card of the strip. A drag that sets out upwards, or leaves the strip there, takes its item along; any other scrolls the strip.
/// </summary>
public sealed class ISInventoryItemCommandMenuMobile : ISInventoryItem, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    [Setting] SceneObject selectArrowObj = null!;

    Drag drag;

    /// <summary>The press has become a drag, so its release is no tap.</summary>
    bool isDragged;

    enum Drag
    {
        None,
        Scroll,
        Item,
    }

    ScrollView scrollRect => field ??= Owner.GetInParents<ScrollView>()!;

    ISInventoryControllerCommandMenu commandMenu => field ??= Owner.GetInParents<ISInventoryControllerCommandMenu>()!;

    CommandMenuMobileController commandMenuController => field ??= Owner.GetInParents<CommandMenuMobileController>()!;

    /// <summary>A tap counts when the pointer is let go.</summary>
    public override void OnClick() { }

    public override void SetSelected() => EnableFrame(true);

    public override void SetUnselected() => EnableFrame(false);

    public override void EnableFrame(bool enabled)
    {
        // The main frame shows whether the item can be used, whatever the argument; only the arrow
        // shows the selection.
        MainFrame.ShowUsable(data.Interactable);
        selectArrowObj.Active = enabled;
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (commandMenuController.IsDragging) return;
        // The flag outlives the drag that set it, so the next press has to reset it.
        isDragged = false;
        scrollRect.StopMovement();
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (isDragged || e.Button != MouseButton.Left || commandMenuController.IsDragging) return;
        AudioManager.Instance?.PlaySE(SE.DECISION);
        data.OnClickAction?.Invoke(data.Id);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        // Set before the drag is granted, so a refused drag does not end as a tap either.
        isDragged = true;
        if (!commandMenuController.TryBeginDrag(e)) return;
        if (!scrollRect.Enabled || IsUpwards(e.Position - e.PressPosition))
        {
            TakeItem();
            return;
        }
        drag = Drag.Scroll;
        // NoCommand keeps the ghost unseen, and its SetPosition returns early for a negative id.
        DragItemController.Instance?.Show(NoCommand, icon.Sprite);
        commandMenu.ClearAllItemSelect(NoCommand);
        commandMenu.ClearInfoText();
        scrollRect.OnBeginDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (!IsOwner(e)) return;

        // The straight way to a slot may be a flat one.
        if (drag == Drag.Scroll && IsAboveStrip(e))
        {
            // The scroll is ended before the item is taken, and its remaining glide stopped, so
            // the strip rests while the item moves.
            scrollRect.OnEndDrag(e);
            scrollRect.StopMovement();
            TakeItem();
        }
        if (drag == Drag.Scroll) scrollRect.OnDrag(e);
        else DragItemController.Instance?.SetPosition(e.Position);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (IsOwner(e)) LetGo();
    }

    protected override void OnDisabled() => LetGo();

    /// <summary>
    /// Acts on the return from a suspension, not at its start.
    /// </summary>
    protected override void OnSuspended(bool suspended)
    {
        if (!suspended) LetGo();
    }

    /// <summary>
    /// Counts from 45 degrees up: (30, 40) is upwards, (-50, 40) is not.
    /// </summary>
    static bool IsUpwards(Vector2 way) => way.Y >= MathF.Abs(way.X);

    bool IsAboveStrip(PointerEvent e) => e.PressHit.Canvas is { } canvas
        && canvas.TryScreenToLocal(e.Position, scrollRect.Rect, out var place) && place.Y > scrollRect.Rect.Area.Max.Y;

    void TakeItem()
    {
        drag = Drag.Item;
        // An item that cannot be used still starts an item drag, but with an unseen ghost, no id
        // and no selection.
        DragItemController.Instance?.Show(data.Interactable ? data.Id : NoCommand, icon.Sprite);
        if (data.Interactable) data.OnSelectAction?.Invoke(data.Id);
    }

    bool IsOwner(PointerEvent e) => drag != Drag.None && e.PointerId == commandMenuController.DragPointerId;

    void LetGo()
    {
        // A card without a drag must not free the pointer of another card's drag. It also makes a
        // second call harmless, as when the card is disabled after its drag has ended.
        if (drag == Drag.None) return;
        drag = Drag.None;
        commandMenuController.DragPointerId = PointerEvent.NoPointer;
        // OnDisabled and OnSuspended have no pointer event to pass on, so one is made here.
        scrollRect.OnEndDrag(new PointerEvent(World.Get<UserInterface>().Events) { Button = MouseButton.Left });
        DragItemController.Instance?.Hide();
    }
}
