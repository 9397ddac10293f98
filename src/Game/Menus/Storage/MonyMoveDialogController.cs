/*
 * Moves money between the bag and the box through a number keypad. Open records the giving side,
 * and Source and Destination look up both windows from it afresh at each use. EndInput checks the
 * typed amount against the receiver's room, then either moves it and closes, or lowers the number
 * and puts up a message. While that message is up m_bDlgOpen is set, and Resume hands input back
 * to the keypad.
 */
using System.Globalization;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using static Velmor.Game.CoreBridge.OrvelConstValue;
using static Velmor.Game.Menus.ItemStorageWndObj;

namespace Velmor.Game.Menus;

/// <summary>The keypad with which money moves between the storage's windows. They stand beside it as "Bag" and "Box".</summary>
public sealed class MonyMoveDialogController : Component
{
    const int WuzMaxLEN = 8;
    const float PsoBAG_X = -200, PosBOX_X = 600, Pos_Y = -4;

    readonly OwnDialog limitMessage = new();

    [Setting] NumKeyboardController m_NumPad = null!;
    [Setting] UiRect m_KeyPAD = null!;
    [Setting] SceneObject m_Arrow_R = null!;
    [Setting] SceneObject m_Arrow_L = null!;

    /// <summary>The side that gives.</summary>
    WndMode m_TrgMode;

    /// <summary>The keypad waits for the message that the amount doesn't fit.</summary>
    bool m_bDlgOpen;

    ItemStorageWndObj? Source => WindowOf(m_TrgMode);

    ItemStorageWndObj? Destination => WindowOf(m_TrgMode == WndMode.BAG ? WndMode.BOX : WndMode.BAG);

    public bool IsOpen() => Owner.Active;

    /// <param name="iWuzMax">The money of the side that gives.</param>
    public void Open(WndMode mode, int iWuzMax)
    {
        World.Get<UserInterface>().Events.Select(null);
        Owner.Active = true;
        // Has to precede the use of Source below, which picks its window by this field.
        m_TrgMode = mode;
        var isStoring = mode == WndMode.BAG;
        m_KeyPAD.AnchoredPosition = new Vector2(isStoring ? PsoBAG_X : PosBOX_X, Pos_Y);
        m_Arrow_R.Active = isStoring;
        m_Arrow_L.Active = !isStoring;
        m_NumPad.SetTitle(GameTextManager.GetText(isStoring ? MenuText.StorageInWuz : MenuText.StorageGetWuz));
        Source?.SetWuzCursorDsp(false);
        m_NumPad.SetDefultText("");
        m_NumPad.Init(WuzMaxLEN, CancelInput, EndInput, androidBackKeyCallback: null, isNumInput: true);
        m_NumPad.SetNumberLimit(iWuzMax);
    }

    public void Close() => Owner.Active = false;

    public void CancelInput()
    {
        ItemStorageController.Play(SE.CANCEL);
        Close();
    }

    public void EndInput(string stNum)
    {
        // Accepts bare digits only. Empty or unreadable input moves nothing and just closes the
        // keypad.
        if (int.TryParse(stNum, NumberStyles.None, CultureInfo.InvariantCulture, out var amount))
        {
            var room = WUZ_MAX - GetTrgWuz();
            // With room for 200 and 500 typed, the keypad stays open showing 200, and the player
            // has to confirm again.
            if (amount > room)
            {
                LowerTo(room);
                return;
            }
            MoveWuz(amount);
        }
        Close();
    }

    protected override void OnDisabled()
    {
        // Clearing both here keeps a later Open from starting in the waiting state.
        limitMessage.Withdraw();
        m_bDlgOpen = false;
    }

    // B reaches CancelInput through the keypad.
    protected override void OnFrame()
    {
        // Catches a message that went away without calling Resume. While it is up, the back key
        // doesn't cancel the keypad.
        if (m_bDlgOpen && !limitMessage.IsUp) Resume();
        else if (!m_bDlgOpen && PadController.Instance?.IsButtonDown(PadStatusFlag.PAD_ANDROID_BACK) == true) CancelInput();
    }

    ItemStorageWndObj? WindowOf(WndMode side) => Owner.Parent?.Find(side == WndMode.BAG ? "Bag" : "Box")?.Get<ItemStorageWndObj>();

    /// <summary>
    /// Reads the receiving side, although m_TrgMode names the giving one. A missing window counts
    /// as 0, and MoveWuz then moves nothing.
    /// </summary>
    int GetTrgWuz() => Destination?.GetWuzNum() ?? 0;

    void MoveWuz(int amount)
    {
        if (Source is not { } source || Destination is not { } destination) return;
        // Takes no more than the giver holds: 500 asked of 300 moves 300, so the sum of both sides
        // stays the same.
        var moved = Math.Min(amount, source.GetWuzNum());
        source.ChangeWuz(source.GetWuzNum() - moved);
        destination.ChangeWuz(destination.GetWuzNum() + moved);
    }

    void LowerTo(int amount)
    {
        m_NumPad.SetNum(amount);
        m_NumPad.SetInputWait(false);
        m_bDlgOpen = true;
        limitMessage.Show(
            GameTextManager.GetText(MenuText.StorageWuzMax), GameTextManager.GetText(MenuText.Close), decline: null, Resume, declined: null,
            DialogBoxController.AndroidBackButtonAssign.Accept);
    }

    void Resume()
    {
        m_bDlgOpen = false;
        m_NumPad.SetCallback(CancelInput, EndInput, androidBackKeyCallback: null);
        m_NumPad.SetInputWait(true);
    }
}
