using Velmor.Game.Actors;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;

namespace Velmor.Game.Menus;

/// <summary>The items of the bag or of the box, in their window of the storage. Above its first row lies the window's money.</summary>
public sealed class ISInventoryController_ItemStorage : ISInventoryController_InGameItemMenu
{
    /// <summary>Ids from here on can't be stored: the box keeps its money among their bytes.</summary>
    public const int STORAGE_ITEM_MAX = 950;

    /// <summary>The press that gave the keys back is not meant for the list.</summary>
    bool m_bNavigateWaitFlg = true;

    ItemStorageWndObj m_ParentWnd => field ??= Owner.GetInParents<ItemStorageWndObj>()!;

    bool HasCursor => m_ParentWnd.IsWndActive() && !m_ParentWnd.GetWuzMoveFlg();

    public int GetSelPos() => selectedGlobalIndex;

    public int GetTopPos() => sis.itemScale < 1 ? 0 : (int)(Math.Abs(Rect.AnchoredPosition.Y) / sis.itemScale);

    public int GetDataCount() => dataList.Count;

    public FocusObject GetFocusObj() => focusObj!;

    public void UpDateList() => UpdateItemList();

    public void UpDateScrollBtnDsp() => UpdateArrow();

    /// <summary>The highlight shows only in the active window, and not while its cursor is on the money.</summary>
    public void SetCursorDsp(bool bDsp) => SetSelected(bDsp && HasCursor, selectedGlobalIndex);

    /// <param name="iTop">The row at the top of the view, as far as the list reaches and the highlight stays in sight.</param>
    public void SetSelPos(int iPos, int iTop)
    {
        SetCursorDsp(false);
        selectedGlobalIndex = Math.Max(Math.Min(iPos, dataList.Count - 1), 0);
        if (initialized) sis.SetTopIdxTo(Math.Max(Math.Min(iTop, dataList.Count - RowsInSight), 0));
        SetCursorDsp(true);
        UpdateArrow();
    }

    public override void FilterItemList(int filterType)
    {
        if ((CategoryFilter)filterType == currentFilter) return;
        currentFilter = (CategoryFilter)filterType;
        UpdateItemList();
        if (dataList.Count == 0) m_ParentWnd.SetWuzMoveMode(true);
    }

    /// <param name="id">The row's item.</param>
    public override void OnClickItem(int id)
    {
        if (!ItemStorageController.IsStorageStandBy()) return;
        var top = GetTopPos();
        m_ParentWnd.SetWuzMoveMode(false);
        SetSelPos(dataList.FindIndex(row => row.Id == id), top);
        m_ParentWnd.SetSelectItemID(id);
    }

    protected override void GetInventoryItems()
    {
        if (m_ParentWnd.GetMode() == (int)ItemStorageWndObj.WndMode.BOX)
        {
            var counts = StorageBox.Counts;
            for (var id = 0; id < counts.Length; id++) inventoryItems[id] = (short)(counts[id] == 0 ? -1 : counts[id]);
        }
        else
        {
            if (Player.GetReadyPlayer() is not { } player) return;
            player.GetItemArray(inventoryItems);
        }
        inventorySize = STORAGE_ITEM_MAX;
    }

    protected override void ChangeSelection(int oldSelection)
    {
        base.ChangeSelection(oldSelection);
        SetCursorDsp(true);
    }

    protected override void Navigate()
    {
        if (!ItemStorageController.IsStorageStandBy() || !HasCursor || Pad is not { } pad) m_bNavigateWaitFlg = true;
        else if (m_bNavigateWaitFlg) m_bNavigateWaitFlg = false;
        else if (pad.IsButtonRepeat(PAD_BUTTON_UP | PAD_BUTTON_DIGIT_UP)) MoveUp();
        else if (pad.IsButtonRepeat(PAD_BUTTON_DOWN | PAD_BUTTON_DIGIT_DOWN)) Step(1);
        else if (pad.IsButtonDown(PAD_BUTTON_A)) ChooseHighlighted();
    }

    protected override void UpdateArrow()
    {
        scrollRect.Enabled = dataList.Count > RowsInSight;
        ShowScrollHints(scrollRect.Enabled);
    }

    void MoveUp()
    {
        if (selectedGlobalIndex > 0)
        {
            Step(-1);
            return;
        }
        Play(SE.CURSOR);
        m_ParentWnd.SetWuzMoveMode(true);
    }

    void ChooseHighlighted()
    {
        if (Highlighted is not { Interactable: true } row) return;
        Play(row.Id >= 1 ? SE.DECISION : SE.BEEP);
        if (row.Id >= 1) m_ParentWnd.SetSelectItemID(row.Id);
    }
}
