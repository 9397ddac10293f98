using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>One of the storage's two windows: a line of money above filters and a list of items.</summary>
public sealed class ItemStorageWndObj : Component
{
    /// <summary>Where the money begins among the box's bytes.</summary>
    public const int WUZ_BUF_POS = 960;

    [Setting] WndMode m_Mode;
    [Setting] Button m_WuzWnd = null!;
    [Setting] Label m_Wuz = null!;
    [Setting] SceneObject m_Mony_Cur = null!;

    /// <summary>Dims the window while the other one is active.</summary>
    [Setting] SceneObject m_OffBG_IMG = null!;

    /// <summary>Lies over filters and list meanwhile; a click on it makes the window active.</summary>
    [Setting] Button m_COVER = null!;

    [Setting] ISInventoryController_ItemStorage m_StorageInventoryCtr = null!;
    [Setting] ButtonGroupController_ItemMenuHeader m_HeaderCtr = null!;

    int m_iSelItemID = -1;
    int m_iWuzNum;

    /// <summary>The cursor is on the money, not in the list.</summary>
    bool m_bWuzMoveFlg;

    public enum WndMode
    {
        BAG,
        BOX,
        Mode_MAX,
    }

    ItemStorageController m_Parent => Owner.GetInParents<ItemStorageController>()!;

    bool IsLocked => m_StorageInventoryCtr.GetFocusObj().locked;

    /// <summary>A <see cref="WndMode"/>.</summary>
    public int GetMode() => (int)m_Mode;

    public int GetDataCount() => m_StorageInventoryCtr.GetDataCount();

    public int GetSelPos() => m_StorageInventoryCtr.GetSelPos();

    public int GetTopPos() => m_StorageInventoryCtr.GetTopPos();

    public int GetSelectItemID() => m_iSelItemID;

    /// <summary>The money that the window shows.</summary>
    public int GetWuzNum() => m_iWuzNum;

    public bool GetWuzMoveFlg() => m_bWuzMoveFlg;

    public bool IsWndActive() => !m_OffBG_IMG.Active;

    public void SetWndActive(bool bStat)
    {
        m_OffBG_IMG.Active = m_COVER.Owner.Active = !bStat;
        if (bStat && GetDataCount() == 0) m_bWuzMoveFlg = true;
        m_StorageInventoryCtr.SetCursorDsp(bStat);
        HeaderLock(!bStat);
    }

    /// <summary>Puts the cursor on the money, or on the first row.</summary>
    public void SetWuzMoveMode(bool bFlg)
    {
        m_bWuzMoveFlg = bFlg;
        if (bFlg) ClearSelection();
        m_StorageInventoryCtr.SetSelPos(0, 0);
        SetWuzCursorDsp(true);
    }

    /// <summary>The cursor shows only in the active window, while it is on the money.</summary>
    public void SetWuzCursorDsp(bool bFlg) => m_Mony_Cur.Active = bFlg && m_bWuzMoveFlg && IsWndActive();

    /// <summary>Keeps keys and pad from list and filters.</summary>
    public void HeaderLock(bool bLock)
    {
        m_StorageInventoryCtr.GetFocusObj().locked = m_HeaderCtr.locked = bLock;
        SetWuzCursorDsp(!bLock);
    }

    public void FilterItemList(int filterType)
    {
        if (!IsLocked) m_StorageInventoryCtr.FilterItemList(filterType);
    }

    /// <summary>Reads items and money anew; the highlight keeps its place.</summary>
    public void UpDateList()
    {
        var (selected, top) = (GetSelPos(), GetTopPos());
        m_StorageInventoryCtr.UpDateList();
        m_StorageInventoryCtr.SetSelPos(selected, top);
        SetWuzNum();
    }

    public void SetWuzNum()
    {
        m_iWuzNum = m_Mode == WndMode.BOX ? StorageBox.Money : Player.GetReadyPlayer()?.GetWuz() ?? 0;
        m_Wuz.SetGameText(MenuText.Storage_Wuz, m_iWuzNum);
    }

    /// <summary>Stores an amount and shows it; one that can't be is dropped.</summary>
    public void ChangeWuz(int iWuz)
    {
        if (iWuz is < 0 or > OrvelConstValue.WUZ_MAX) return;
        if (m_Mode == WndMode.BOX) StorageBox.Money = iWuz;
        else Player.GetReadyPlayer()?.SetWuz(iWuz);
        SetWuzNum();
    }

    /// <summary>The player has chosen a row.</summary>
    public void SetSelectItemID(int iItemID)
    {
        ClearSelection();
        m_iSelItemID = iItemID;
        m_Parent.SelMoveItem(m_Mode, iItemID);
    }

    protected override void OnCreated()
    {
        m_WuzWnd.Clicked.Add(() => m_Parent.OpenMonyMovDlg(GetMode()));
        m_COVER.Clicked.Add(() => m_Parent.ChgWindow(GetMode()));
        foreach (var (filter, button) in m_HeaderCtr.buttonList.Index()) button?.Clicked.Add(() => m_Parent.FilterItemList(filter));
    }

    protected override void OnEnabled()
    {
        m_StorageInventoryCtr.SetInLetterMenu(true);
        m_iSelItemID = -1;
    }

    void ClearSelection() => World.Get<UserInterface>().Events.Select(null);
}
