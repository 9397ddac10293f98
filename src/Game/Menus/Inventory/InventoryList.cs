using System.Collections;
using Velmor.Engine;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Game.Menus.InGameMenuController;

namespace Velmor.Game.Menus;

/// <summary>What the upright lists of items share: their rows, the one that is highlighted, and their owner's hooks.</summary>
public abstract class InventoryList : InfiniteScrollLimited
{
    /// <summary>The id of a row that stands for an empty slot.</summary>
    public const int EMPTY_SLOT = -995;

    // The ids of the rows "remove" and "combine".
    public const int ENABLED_UNDO = -996;
    public const int DISABLED_UNDO = -997;
    public const int DISABLED_FUSION = -998;
    public const int ENABLED_FUSION = -999;

    protected readonly List<ISInventoryData> dataList = [];
    protected readonly ItemsInUse inUse = new();

    /// <summary>Without one the list reads no keys.</summary>
    [Setting] protected FocusObject? focusObj;

    [Setting] protected ScrollView scrollRect = null!;

    /// <summary>They show that there are more rows above and below.</summary>
    [Setting] protected SceneObject? scrollArrowUp;

    [Setting] protected SceneObject? scrollArrowDown;

    /// <summary>The owner's slot that is being filled; it is handed back with the answer.</summary>
    protected int targetPos = -1;

    protected bool canUnite;
    protected bool canUndo;

    Action<int, int>? callbackAction;
    Action<int>? cancelAction;

    /// <summary>The highlighted row.</summary>
    public int selectedGlobalIndex { get; protected set; }

    /// <summary>The item that the action panel is about; -1 for none.</summary>
    public int targetId { get; protected set; } = -1;

    protected bool initialized { get; private set; }

    protected SnappingInfiniteScroll sis => (SnappingInfiniteScroll)infiniteScroll;

    protected ISInventoryData? Highlighted => RowAt(selectedGlobalIndex);

    protected float ViewHeight => (scrollRect.Viewport ?? scrollRect.Rect).Size.Y;

    /// <summary>The pad, while the list may read it.</summary>
    protected PadController? Pad => focusObj?.CanControl() == true ? PadController.Instance : null;

    public List<ISInventoryData> GetDataList() => dataList;

    /// <summary>The view that shows a row now.</summary>
    public ISInventoryItem? GetInventoryItem(int index) => RowAt(index) is null ? null : sis.GetScrollItem(index) as ISInventoryItem;

    public void SetTargetPos(int pos) => targetPos = pos;

    /// <param name="action">Told the owner's slot and the chosen id.</param>
    public void SetCallbackAction(Action<int, int>? action) => callbackAction = action;

    /// <param name="action">Told the owner's slot.</param>
    public void SetCancelAction(Action<int>? action) => cancelAction = action;

    public void SetCanUnite(bool value) => canUnite = value;

    public void SetCanUndo(bool value) => canUndo = value;

    public void SetMenuType(InGameMenu type) => UIController.inGameMenu?.MenuType = type;

    public void GrabFocus() => focusObj?.GrabFocus();

    public void ReleaseFocus() => focusObj?.ReleaseFocus();

    public void Lock() => focusObj?.locked = true;

    public void Unlock() => focusObj?.locked = false;

    public void UpdateselectedGlobalIndexOnTouch(int idx)
    {
        var old = selectedGlobalIndex;
        selectedGlobalIndex = idx;
        if (idx != old) ChangeSelection(old);
    }

    /// <summary>Builds the rows anew.</summary>
    public abstract void Init();

    public override void OnUpdateItem(int itemCount, ScrollItemBase obj)
    {
        base.OnUpdateItem(itemCount, obj);
        if (isVisibleItem(itemCount) && RowAt(itemCount) is { } row) obj.UpdateItem(row);
    }

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected override void OnStarted()
    {
        Init();
        initialized = true;
    }

    /// <summary><see cref="selectedGlobalIndex"/> has moved.</summary>
    protected abstract void ChangeSelection(int oldSelection);

    protected ISInventoryData? RowAt(int index) => index >= 0 && index < dataList.Count ? dataList[index] : null;

    protected void LayOutRows()
    {
        Max = dataList.Count;
        sis.Init();
    }

    /// <summary>Highlights a row, and scrolls it into sight; or takes the highlight from it.</summary>
    protected virtual void SetSelected(bool selected, int index)
    {
        if (RowAt(index) is not { } row) return;
        if (selected && sis.itemList.Count > 0) sis.SnapToSelection(index);
        if (GetInventoryItem(index) is not { } view)
        {
            row.Selected = false;
        }
        else if (selected)
        {
            view.SetSelected();
        }
        else
        {
            view.SetUnselected();
            view.SetVisible(true);
        }
    }

    protected void ShowScrollHints(bool canScroll)
    {
        const float Slack = 1;
        var scrolled = Rect.AnchoredPosition.Y;
        scrollArrowUp?.Active = canScroll && scrolled > Slack;
        scrollArrowDown?.Active = canScroll && scrolled + ViewHeight < Rect.Size.Y - Slack;
    }

    protected void Cancel()
    {
        if (cancelAction is null) return;
        Play(SE.CANCEL);
        cancelAction(targetPos);
    }

    /// <summary>Tells the owner at the end of the frame, when the press that chose has been dealt with everywhere.</summary>
    protected IEnumerator Choose(int position, int item)
    {
        yield return Wait.FrameEnd;
        callbackAction.Tell(World.Log, answer => answer(position, item));
        UpdateselectedGlobalIndexOnTouch(position);
    }
}
