using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// How the turns of a room show on the page, and how the host closes it for all.
partial class BonusArtifacts : IPickPage
{
    /// <summary>Seconds of a turn on the room's timer.</summary>
    public const int RESULT_GETTER_INTERVAL = 30;

    /// <summary>The same for the gauge of the talk window.</summary>
    public const float RESULT_GETTER_INTERVAL_UI = 30;

    /// <summary>Seconds from the end of the last turn to the closing.</summary>
    public const int RESULT_CLOSE_INTERVAL = 5;

    /// <summary>The timer of a turn carries this plus the turn as its message.</summary>
    public const int TIMER_MESSAGE_OFFSET = 100;

    void IPickPage.ShowTurn(int turn, Action timeOut)
    {
        talkWindow.ChangeParent(turn);
        talkWindow.Show();
        talkWindow.StartCountDownPer(RESULT_GETTER_INTERVAL_UI, timeOut);
    }

    void IPickPage.LetChoose()
    {
        notice.Drop();
        selectSlotId = NoSlot;
        mode = FirstMode;
        ShowGuide();
        nextButton.Owner.Active = true;
        NextBack(nocheck: false);
        look.Begin();
    }

    void IPickPage.LetChooseAgain()
    {
        mode = Mode.NEXT;
        PlaySE(SE.DECISION);
        ShowGuide();
        nextButton.Owner.Active = true;
        // What is gone leaves the cursor to something that is still there.
        if (!offer.CanTake(selectSlotId)) selectSlotId = NoSlot;
        NextBack(nocheck: true);
    }

    void IPickPage.EndChoice()
    {
        mode = Mode.WAIT;
        nextButton.Owner.Active = false;
        HideCursor();
        HideGuide();
    }

    void IPickPage.ChooseForHim(int slot)
    {
        var hadChosen = mode == Mode.WAIT && selectSlotId >= 0 && offer.CanTake(selectSlotId);
        // The notice takes the place of a question that is still open.
        showSkipDialog = false;
        notice.TellTimeOut(slot != NoSlot ? ResultText.RandomGet
            : offer.Held > 0 ? ResultText.KeepsTreasure : ResultText.SkipLootSelection);
        if (selectSlotId >= 0) DropChoice();
        if (slot == NoSlot) return;
        mode = Mode.WAIT;
        selectSlotId = slot;
        if (!hadChosen) PlaySE(SE.DECISION);
        DisplayItemInformation(slot);
        slots[slot].SetItemTaken();
        slots[slot].SetSelected(true);
    }

    void IPickPage.TakeBack() => DropChoice();

    void IPickPage.Receive(int slot)
    {
        PlaySE(SE.BONUS_DECISION);
        Give(offer[slot]);
        DisableSlots();
    }

    void IPickPage.GoWithout() => DisableSlots();

    void IPickPage.ShowTaken(int slot)
    {
        slots[slot].SetItemTaken();
        slots[slot].DisableSlot();
        Tint(slot, isFree: false);
    }

    void IPickPage.EndTurns()
    {
        talkWindow.Hide();
        DisableSlots();
        notice.Drop();
    }

    void NextClickForMulti(bool skip)
    {
        if (turns is not { IsChoosing: true } || mode == Mode.WAIT) return;
        mode = Mode.WAIT;
        HideCursor();
        if (!selectCancel && skip) turns.Skip();
        else if (!selectCancel && selectSlotId >= 0 && offer.CanTake(selectSlotId)) turns.Ask(selectSlotId);
        else AskToFinish(turns.Skip);
    }

    void FollowRoom(PickTurns turns)
    {
        if (mode == Mode.CLOSE) return;
        if (syncController!.IsCloseResultWindows()) EndRoomPick();
        else if (!turns.IsOpen && DialogBoxController.Instance is not { IsShown: true }) WaitForClosing();
        if (mode != Mode.CLOSE) notice.Update(syncController.GetCurrentOrderId(), turns, World.Clock.Delta);
    }

    void WaitForClosing()
    {
        mode = Mode.CLOSE_WAIT;
        if (nextButton.Owner.Active || !RoomManager.IsHost) return;
        nextButton.Owner.Active = true;
        SelectNext();
    }

    void CloseRoomPick()
    {
        PlaySE(SE.DECISION);
        syncController!.Close();
        EndRoomPick();
    }

    void EndRoomPick()
    {
        DialogBoxController.CloseForce();
        talkWindow.Hide();
        EndPick();
    }
}
