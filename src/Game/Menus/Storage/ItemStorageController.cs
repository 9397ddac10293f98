using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.PadStatusFlag;
using static Velmor.Game.Menus.ItemStorageWndObj;

namespace Velmor.Game.Menus;

/// <summary>
/// The screen on which items and money move between the member's bag and the caravan's box. It writes straight into the core's
/// records, and the core waits until <see cref="IsStorageOpen"/> is false. It is built once, and then shown and hidden.
/// </summary>
public sealed class ItemStorageController : SingletonSkrib<ItemStorageController>
{
    [Setting] ItemStorageWndObj m_WndBAG = null!;
    [Setting] ItemStorageWndObj m_WndBOX = null!;
    [Setting] ItemStorageMoveDlg m_ItemMovDlg = null!;
    [Setting] Button m_BackBtn = null!;

    /// <summary>Keeps the screen unseen while its money dialog is still being loaded.</summary>
    [Setting] CanvasGroup group = null!;

    /// <summary>Never grabbed, like those of the lists: all of them read the pad while no dialog has the focus.</summary>
    [Setting] FocusObject focus = null!;

    MonyMoveDialogController? m_MonyMovDlg;

    /// <summary>From the opening of either dialog to the first frame after it has closed.</summary>
    bool awaitsDialog;

    long openedInFrame;

    static Flags State => Run.Current.Get<Flags>();

    ItemStorageWndObj ActiveWindow => m_WndBOX.IsWndActive() ? m_WndBOX : m_WndBAG;

    bool IsDialogOpen => m_ItemMovDlg.IsOpen() || m_MonyMovDlg?.IsOpen() == true;

    public static bool IsStorageOpen() => State.m_bStorageOpenFLG;

    public static void SetStorageOpenFlg(bool bFlg) => State.m_bStorageOpenFLG = bFlg;

    /// <summary>The screen is shown and takes input.</summary>
    public static bool IsStorageStandBy() => State.m_bStorageStandBy;

    public void SetMonyMoveDlg(MonyMoveDialogController dlg) => m_MonyMovDlg = dlg;

    public void Open()
    {
        UIController.toggleHUD?.ShowShop(true);
        UIController.SetInMenu(true);
        m_ItemMovDlg.Owner.SiblingIndex = int.MaxValue;
        m_BackBtn.Owner.SiblingIndex = int.MaxValue;
        Owner.Active = true;
        // First of all: the player can leave also a screen that fails to show all.
        State.m_bStorageStandBy = true;
        ClosingSave.Release();
        group.Alpha = 1;
        UpDateList();
        Activate(WndMode.BAG);
        m_WndBOX.SetWuzMoveMode(false);
        m_WndBAG.SetWuzMoveMode(m_WndBAG.GetDataCount() == 0);
        awaitsDialog = false;
        openedInFrame = World.Clock.Frame;
        Play(SE.WIN_OPEN);
    }

    public void Close()
    {
        Play(SE.CANCEL);
        Hide();
    }

    /// <summary>Closes what lies on top: a dialog, or else the screen.</summary>
    public void BackBtnClick()
    {
        if (!IsStorageStandBy()) return;
        if (IsDialogOpen)
        {
            Play(SE.CANCEL);
            CloseDialogs();
        }
        else
        {
            Close();
        }
    }

    /// <param name="iMode">0 for the bag, else the box.</param>
    public void ChgWindow(int iMode)
    {
        Activate(SideOf(iMode));
        Play(SE.CURSOR);
    }

    /// <summary>Only the active window's list takes it.</summary>
    public void FilterItemList(int filterType)
    {
        m_WndBAG.FilterItemList(filterType);
        m_WndBOX.FilterItemList(filterType);
    }

    public void SelMoveItem(WndMode Src, int iItemID)
    {
        if (awaitsDialog) return;
        LockForDialog();
        m_ItemMovDlg.Open(Src, iItemID);
    }

    /// <param name="iMode">0 to move money out of the bag, else out of the box.</param>
    public void OpenMonyMovDlg(int iMode)
    {
        if (!IsStorageStandBy() || awaitsDialog) return;
        Play(SE.DECISION);
        LockForDialog();
        var source = SideOf(iMode) == WndMode.BOX ? m_WndBOX : m_WndBAG;
        m_MonyMovDlg?.Open(SideOf(iMode), source.GetWuzNum());
    }

    /// <summary>Reads both windows anew, and leaves the keys to the active one.</summary>
    public void UpDateList()
    {
        foreach (var window in new[] { m_WndBAG, m_WndBOX })
        {
            window.UpDateList();
            window.HeaderLock(!window.IsWndActive());
        }
    }

    internal static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected override void OnCreated()
    {
        if (CheckInstance()) m_BackBtn.Clicked.Add(BackBtnClick);
    }

    protected override void OnEnabled() => OrvelEngine.onChangeScript += Hide;

    // Every way out ends here, so the core never waits for a screen that has gone.
    protected override void OnDisabled()
    {
        OrvelEngine.onChangeScript -= Hide;
        SetStorageOpenFlg(false);
        if (!IsStorageStandBy()) return;
        State.m_bStorageStandBy = false;
        ClosingSave.Hold();
        UIController.SetInMenu(false);
        UIController.toggleHUD?.ShowShop(false);
        PadHelpControllerFast.Instance?.Hide(isAnim: false);
    }

    protected override void OnFrame()
    {
        if (!IsStorageStandBy() || IsDialogOpen || openedInFrame == World.Clock.Frame) return;
        if (awaitsDialog) Resume();
        else if (focus.CanControl() && PadController.Instance is { } pad) Navigate(pad);
    }

    static WndMode SideOf(int iMode) => iMode == 0 ? WndMode.BAG : WndMode.BOX;

    void Navigate(PadController pad)
    {
        var window = ActiveWindow;
        var towardsOther = window == m_WndBAG ? PAD_BUTTON_RIGHT | PAD_BUTTON_DIGIT_RIGHT : PAD_BUTTON_LEFT | PAD_BUTTON_DIGIT_LEFT;
        if (pad.IsButtonDown(PAD_BUTTON_B | PAD_ANDROID_BACK)) BackBtnClick();
        else if (pad.IsButtonDown(towardsOther)) ChgWindow((int)(window == m_WndBAG ? WndMode.BOX : WndMode.BAG));
        else if (window.GetWuzMoveFlg()) NavigateMoney(pad, window);
    }

    void NavigateMoney(PadController pad, ItemStorageWndObj window)
    {
        if (pad.IsButtonDown(PAD_BUTTON_A))
        {
            OpenMonyMovDlg(window.GetMode());
        }
        else if (pad.IsButtonDown(PAD_BUTTON_DOWN | PAD_BUTTON_DIGIT_DOWN) && window.GetDataCount() > 0)
        {
            Play(SE.CURSOR);
            window.SetWuzMoveMode(false);
        }
    }

    void Activate(WndMode side)
    {
        m_WndBAG.SetWndActive(side == WndMode.BAG);
        m_WndBOX.SetWndActive(side == WndMode.BOX);
    }

    void LockForDialog()
    {
        awaitsDialog = true;
        m_WndBAG.HeaderLock(true);
        m_WndBOX.HeaderLock(true);
    }

    void Resume()
    {
        awaitsDialog = false;
        UpDateList();
        if (ActiveWindow.GetDataCount() == 0) ActiveWindow.SetWuzMoveMode(true);
    }

    void CloseDialogs()
    {
        m_MonyMovDlg?.Close();
        m_ItemMovDlg.Close();
    }

    void Hide()
    {
        CloseDialogs();
        Owner.Active = false;
    }

    sealed class Flags
    {
        internal bool m_bStorageOpenFLG;
        internal bool m_bStorageStandBy;
    }
}
