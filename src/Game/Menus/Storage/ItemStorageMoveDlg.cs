using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Menus.ItemStorageController;
using static Velmor.Game.Menus.ItemStorageWndObj;

namespace Velmor.Game.Menus;

/// <summary>Asks how many of an item are to go to the other side of the storage, and moves them.</summary>
public sealed class ItemStorageMoveDlg : FocusObject
{
    public const int ITEM_MAX = OrvelConstValue.ITEM_STACK_MAX;

    const PadStatusFlag Less = PAD_BUTTON_LEFT | PAD_BUTTON_DIGIT_LEFT;
    const PadStatusFlag More = PAD_BUTTON_RIGHT | PAD_BUTTON_DIGIT_RIGHT;

    [Setting] Button m_Btn_OK = null!;
    [Setting] Button m_Btn_CANCEL = null!;
    [Setting] LongPressButton leftLongPress = null!;
    [Setting] LongPressButton rightLongPress = null!;

    /// <summary>Points from the bag to the box.</summary>
    [Setting] Transform m_Arrow = null!;

    [Setting] Label m_ItemName = null!;
    [Setting] Label m_ItemNum = null!;

    /// <summary>The side that gives.</summary>
    WndMode m_TrgMode;

    int m_iTrgItemIDX = -1;
    int m_iMoveMAX;
    int m_iMoveNum;
    long openedInFrame;

    public bool IsOpen() => Owner.Active;

    public void Open(WndMode mode, int iItemIDX)
    {
        Owner.Active = true;
        GrabFocus();
        openedInFrame = World.Clock.Frame;
        m_TrgMode = mode;
        m_iTrgItemIDX = iItemIDX;
        m_Arrow.LocalScale = new Vector3(mode == WndMode.BAG ? 1 : -1, 1, 1);
        m_ItemName.SetGameText(mode == WndMode.BAG ? MenuText.StorageInItem : MenuText.StorageGetItem, ItemTable.ShortName(iItemIDX));
        m_iMoveMAX = GetItemMoveMax();
        SetMoveNum(Math.Min(1, m_iMoveMAX), bPlaySE: false);
    }

    public void Close() => Owner.Active = false;

    /// <summary>What the one side can spare and the other has room for. Copies in use stay in the bag.</summary>
    public int GetItemMoveMax()
    {
        if (m_iTrgItemIDX < 0 || m_iTrgItemIDX >= StorageBox.Counts.Length || Player.GetReadyPlayer() is not { } player) return 0;
        var inUse = new ItemsInUse();
        inUse.Read();
        var inBag = player.GetItemNum(m_iTrgItemIDX);
        int inBox = StorageBox.Counts[m_iTrgItemIDX];
        var (spare, there) = m_TrgMode == WndMode.BAG ? (inBag - inUse.CountOf(m_iTrgItemIDX), inBox) : (inBox, inBag);
        return Math.Max(Math.Min(spare, ITEM_MAX - there), 0);
    }

    public void SetMoveNum(int iNum, bool bPlaySE)
    {
        if (bPlaySE) Play(IsAllowed(iNum) ? SE.CURSOR : SE.BEEP);
        if (!IsAllowed(iNum)) return;
        m_iMoveNum = iNum;
        m_ItemNum.SetCharNonAlloc(iNum);
    }

    public void MvItemUP() => SetMoveNum(m_iMoveNum + 1, bPlaySE: true);

    public void MvItemDOWN() => SetMoveNum(m_iMoveNum - 1, bPlaySE: true);

    public void MoveOK()
    {
        Play(SE.DECISION);
        MoveItem();
        Close();
    }

    public void MoveCANCEL()
    {
        Play(SE.CANCEL);
        Close();
    }

    // A dialog that was closed below the game's own couldn't let go then.
    public override void OnGrabFocus(bool refocus)
    {
        if (!IsRunning) ReleaseFocus();
    }

    protected override void OnCreated()
    {
        m_Btn_OK.Clicked.Add(MoveOK);
        m_Btn_CANCEL.Clicked.Add(MoveCANCEL);
        leftLongPress.firstAction.Add(MvItemDOWN);
        leftLongPress.secondAction.Add(() => Repeat(-1));
        rightLongPress.firstAction.Add(MvItemUP);
        rightLongPress.secondAction.Add(() => Repeat(1));
    }

    protected override void OnFrame()
    {
        if (openedInFrame == World.Clock.Frame || !CanControl() || PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) MoveCANCEL();
        else if (pad.IsButtonDown(PAD_BUTTON_A)) MoveOK();
        else if (pad.IsButtonDown(Less)) MvItemDOWN();
        else if (pad.IsButtonDown(More)) MvItemUP();
        else if (pad.IsButtonRepeat(Less)) Repeat(-1);
        else if (pad.IsButtonRepeat(More)) Repeat(1);
    }

    bool IsAllowed(int count) => count >= 0 && count <= m_iMoveMAX;

    // An arrow that is held stops at the limit without complaining in every frame.
    void Repeat(int step)
    {
        if (IsAllowed(m_iMoveNum + step)) SetMoveNum(m_iMoveNum + step, bPlaySE: true);
    }

    void MoveItem()
    {
        var count = Math.Min(m_iMoveNum, GetItemMoveMax());
        if (count == 0 || Player.GetReadyPlayer() is not { } player) return;
        var stored = m_TrgMode == WndMode.BAG ? count : -count;
        player.SetItemNum(m_iTrgItemIDX, player.GetItemNum(m_iTrgItemIDX) - stored);
        StorageBox.Counts[m_iTrgItemIDX] = (byte)(StorageBox.Counts[m_iTrgItemIDX] + stored);
    }
}
