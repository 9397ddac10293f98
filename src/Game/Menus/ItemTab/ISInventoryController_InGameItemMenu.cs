using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Menus.InGameMenuController;

namespace Velmor.Game.Menus;

/// <summary>
/// The member's bag, with a panel that tells of the highlighted item and acts on it. It stands in the pause menu and in the
/// reply to a letter, and the storage's lists derive from it. Its highlight stops at both ends.
/// </summary>
public partial class ISInventoryController_InGameItemMenu : InventoryList
{
    /// <summary>This many rows are seen without scrolling.</summary>
    protected const int RowsInSight = 9;

    const float EaseBackSeconds = 0.3f;

    [Setting] protected ItemActionMenu2? actionMenu;
    [Setting] Image? headerLeftButton;
    [Setting] Image? headerRightButton;

    /// <summary>Shown in place of the rows when there are none.</summary>
    [Setting] SceneObject? emptyNote;

    protected bool inLetterMenu;

    /// <summary>False while the pause menu's header has the input.</summary>
    protected bool isActive = true;

    bool ShowsCursor => isActive && actionMenu?.IsOpen != true;

    public void InitMenu(bool isActive)
    {
        this.isActive = isActive;
        actionMenu?.Inactivate();
        focusObj?.locked = !isActive;
        SetSelected(true, selectedGlobalIndex);
    }

    public override void Init()
    {
        inUse.Read();
        InitItemList();
        LayOutRows();
        emptyNote?.Active = dataList.Count == 0;
        selectedGlobalIndex = 0;
        ChangeSelection(-1);
        scrollRect.StopMovement();
        if (dataList.Count == 0) HidePanel();
    }

    public void UpdateItemList()
    {
        sis.ResetView();
        Init();
    }

    public void UpdateItemList_KeepPosition()
    {
        var position = Rect.AnchoredPosition;
        UpdateItemList();
        sis.SetPosition(position with { Y = Math.Min(position.Y, Math.Max(Rect.Size.Y - ViewHeight, 0)) });
    }

    public void SetInLetterMenu(bool inMenu) => inLetterMenu = inMenu;

    /// <summary>The place of the highlighted row; -1 without one.</summary>
    public int GetTargetPos() => Highlighted?.TargetPos ?? -1;

    /// <param name="id">The row's place; only rows of the storage tell their item.</param>
    public virtual void OnClickItem(int id)
    {
        UpdateselectedGlobalIndexOnTouch(id);
        OpenActionMenu();
    }

    public void OpenActionMenu()
    {
        if (!isActive || actionMenu is null || Highlighted is null) return;
        actionMenu.Activate();
        Lock();
        GetInventoryItem(selectedGlobalIndex)?.EnableCursor(false);
    }

    public void CloseActionMenu()
    {
        if (IsShop()) return;
        actionMenu?.Inactivate();
        Unlock();
        GetInventoryItem(selectedGlobalIndex)?.EnableCursor(isActive);
    }

    public override void OnUpdateItem(int itemCount, ScrollItemBase obj)
    {
        base.OnUpdateItem(itemCount, obj);
        if (!isVisibleItem(itemCount) || obj is not ISInventoryItem view) return;
        if (view.data.Selected) view.EnableCursor(ShowsCursor);
        if (GetMenuType() == InGameMenu.Storage_Box) view.SetStorageQuantityIcon();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        headerLeftButton?.Enabled = false;
        headerRightButton?.Enabled = false;
    }

    protected override void OnEnabled()
    {
        if (!initialized) return;
        CloseActionMenu();
        UpdateItemList();
    }

    protected override void OnDisabled() => CloseActionMenu();

    protected override void OnFrame()
    {
        // The pointer scrolls also while the panel has the keys.
        UpdateArrow();
        if (isActive) Navigate();
    }

    protected virtual void Navigate()
    {
        if (Pad is not { } pad) return;
        // In a room the stick moves the member while the pause menu is open.
        var (up, down) = inLetterMenu ? (PAD_BUTTON_UP, PAD_BUTTON_DOWN) : default;
        if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) Cancel();
        else if (pad.IsButtonDown(PAD_BUTTON_A)) Confirm();
        else if (pad.IsButtonRepeat(up | PAD_BUTTON_DIGIT_UP)) Step(-1);
        else if (pad.IsButtonRepeat(down | PAD_BUTTON_DIGIT_DOWN)) Step(1);
    }

    protected virtual void UpdateArrow()
    {
        var canScroll = dataList.Count > RowsInSight;
        ShowScrollHints(canScroll);
        if (canScroll) scrollRect.Enabled = true;
        else if (scrollRect.Enabled && IsRunning) StartRoutine(OffScrollAndMoveToTop());
    }

    protected void Step(int way)
    {
        if (dataList.Count > 0) UpdateselectedGlobalIndexOnTouch(Math.Clamp(selectedGlobalIndex + way, 0, dataList.Count - 1));
    }

    protected override void ChangeSelection(int oldSelection)
    {
        if (oldSelection >= 0 && selectedGlobalIndex >= 0) Play(SE.CURSOR);
        SetSelected(false, oldSelection);
        // The storage's window highlights by itself.
        if (GetMenuType() is not (InGameMenu.Storage_Bag or InGameMenu.Storage_Box)) SetSelected(true, selectedGlobalIndex);
        targetId = Highlighted?.Id ?? -1;
        if (Highlighted is { } row)
        {
            actionMenu?.Owner.Active = true;
            actionMenu?.CheckOptions(row, inLetterMenu);
        }
        else if (!inLetterMenu)
        {
            HidePanel();
        }
        UpdateArrow();
    }

    protected override void SetSelected(bool selected, int index)
    {
        base.SetSelected(selected, index);
        if (selected) GetInventoryItem(index)?.EnableCursor(ShowsCursor);
    }

    // Closed first: a panel that goes while it has the keys would leave the list locked.
    void HidePanel()
    {
        if (actionMenu is null) return;
        if (actionMenu.IsOpen) CloseActionMenu();
        actionMenu.Owner.Active = false;
    }

    void Confirm()
    {
        if (Highlighted is not { } row) return;
        SetSelected(true, selectedGlobalIndex);
        Play(row.Interactable ? SE.DECISION : SE.BEEP);
        if (row.Interactable) StartRoutine(OpenPanelNextFrame());
    }

    // The press that opens the panel must not reach its first button.
    IEnumerator OpenPanelNextFrame()
    {
        Lock();
        actionMenu?.Inactivate();
        yield return null;
        focusObj?.locked = !isActive;
        OpenActionMenu();
    }

    IEnumerator OffScrollAndMoveToTop()
    {
        scrollRect.Enabled = false;
        yield return null;
        var from = Rect.AnchoredPosition;
        for (var left = EaseBackSeconds; left > 0 && from != Vector2.Zero && !scrollRect.Enabled;)
        {
            left = Math.Max(left - Clock.Step, 0);
            Rect.AnchoredPosition = from * MathF.Pow(left / EaseBackSeconds, 4);
            yield return null;
        }
    }
}
