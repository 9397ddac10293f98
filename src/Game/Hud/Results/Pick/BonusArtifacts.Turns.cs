using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Hud;

// In a room the players pick one after another, in the order of their ranks.
partial class BonusArtifacts
{
    /// <summary>Seconds of a turn on the room's timer.</summary>
    public const int RESULT_GETTER_INTERVAL = 30;

    /// <summary>The same for the gauge of the talk window.</summary>
    public const float RESULT_GETTER_INTERVAL_UI = 30;

    /// <summary>Seconds from the end of the last turn to the closing.</summary>
    public const int RESULT_CLOSE_INTERVAL = 5;

    /// <summary>The timer of a turn carries this plus the turn as its message.</summary>
    public const int TIMER_MESSAGE_OFFSET = 100;

    /// <summary>The message of the closing timer, which belongs to no turn.</summary>
    const int ClosingMessage = TIMER_MESSAGE_OFFSET - 1;

    OwnTurn ownTurn;
    int ownOrderId = NoTurn;

    /// <summary>False once all turns are over.</summary>
    bool isOpen = true;

    enum OwnTurn
    {
        NotYet,
        Choosing,
        /// <summary>The pick waits for the host's answer.</summary>
        Requested,
        Over,
    }

    void ResetTurns()
    {
        ownTurn = OwnTurn.NotYet;
        ownOrderId = NoTurn;
        isOpen = true;
        ResetNotices();
    }

    /// <summary>The host answers requests from the start; turns are followed only when the slots have come in.</summary>
    void ListenToRoom(bool followsTurns) => syncController?.RegisterEventHandler(
        RequestGetItem, followsTurns ? OnChangedOrder : null, followsTurns ? OnFinishedOrder : null, SetItemTaken);

    bool RequestGetItem(int slot) => slot < 0 || (activeSlotList[slot] && items[slot] > 0);

    void SetItemTaken(int slot)
    {
        if (slot < 0) return;
        slots[slot].SetItemTaken();
        slots[slot].DisableSlot();
        Tint(slot, isFree: false);
        activeSlotList[slot] = false;
    }

    void OnChangedOrder(int oldId, int currentId)
    {
        if (nowOrderId >= currentId || syncController is not { } room) return;
        nowOrderId = currentId;
        EndOwnTurn();
        if (ownTurn == OwnTurn.NotYet && room.IsRequestableArtifact()) BeginOwnTurn();
        talkWindow.ChangeParent(nowOrderId);
        talkWindow.Show();
        talkWindow.StartCountDownPer(RESULT_GETTER_INTERVAL_UI, SelectTimeOut);
        room.StartTimer(RESULT_GETTER_INTERVAL, nowOrderId + TIMER_MESSAGE_OFFSET, CheckNextOrder);
    }

    void BeginOwnTurn()
    {
        ownTurn = OwnTurn.Choosing;
        ownOrderId = nowOrderId;
        DropWaitingNotice();
        selectSlotId = NoSlot;
        mode = CheckGettableAll() == 0 ? Mode.NEXT : Mode.SELECT;
        ShowGuide();
        nextButton.Owner.Active = true;
        NextBack(nocheck: false);
    }

    void EndOwnTurn()
    {
        // The host's clock may be slightly ahead and end the turn first; the player still gets the random pick.
        SelectTimeOut();
        // What the screen has already shown as taken stays his.
        if (ownTurn == OwnTurn.Requested && selectSlotId >= 0) syncController!.RequestForcedGet(selectSlotId);
        if (ownTurn != OwnTurn.NotYet) ownTurn = OwnTurn.Over;
        StopChoosing();
    }

    void StopChoosing()
    {
        mode = Mode.WAIT;
        nextButton.Owner.Active = false;
        HideCursor();
        HideGuide();
    }

    void NextClickForMulti(bool skip)
    {
        if (ownTurn != OwnTurn.Choosing || mode == Mode.WAIT) return;
        mode = Mode.WAIT;
        HideCursor();
        if (!selectCancel && skip) SkipTurn();
        else if (!selectCancel && selectSlotId >= 0 && IsCandidate(selectSlotId)) Request(ResponseArtifact);
        else AskToFinish(SkipTurn);
    }

    bool IsCandidate(int id) => IsOffered(id) && activeSlotList[id];

    void Request(Action<bool> answered)
    {
        ownTurn = OwnTurn.Requested;
        StopChoosing();
        syncController!.RequestArtifact(selectSlotId, answered);
    }

    void SkipTurn()
    {
        if (ownTurn is not (OwnTurn.Choosing or OwnTurn.Requested)) return;
        ownTurn = OwnTurn.Over;
        StopChoosing();
        DisableSlots();
        syncController!.RequestSkip();
    }

    void ResponseArtifact(bool ok)
    {
        if (ok) TakeChosen();
        else if (ownTurn == OwnTurn.Requested) ChooseAgain();
    }

    void ResponseRandomArtifact(bool ok)
    {
        if (ok)
        {
            TakeChosen();
            return;
        }
        DropChoice();
        SkipTurn();
    }

    void TakeChosen()
    {
        ownTurn = OwnTurn.Over;
        PlaySE(SE.BONUS_DECISION);
        Give(items[selectSlotId]);
        DisableSlots();
    }

    void ChooseAgain()
    {
        ownTurn = OwnTurn.Choosing;
        mode = Mode.NEXT;
        PlaySE(SE.DECISION);
        ShowGuide();
        nextButton.Owner.Active = true;
        NextBack(nocheck: true);
    }

    void SelectTimeOut()
    {
        if (ownTurn != OwnTurn.Choosing) return;
        int[] candidates = [.. Enumerable.Range(0, slots.Length).Where(IsCandidate)];
        var hasChosen = mode == Mode.WAIT && candidates.Contains(selectSlotId);
        ShowTimeOutNotice(candidates.Length > 0 ? ResultText.RandomGet : ResultText.SkipLootSelection);
        if (selectSlotId >= 0) DropChoice();
        if (candidates.Length == 0)
        {
            SkipTurn();
            return;
        }
        mode = Mode.WAIT;
        selectSlotId = candidates[Run.Current.Get<Random>().Next(candidates.Length)];
        if (!hasChosen) PlaySE(SE.DECISION);
        DisplayItemInformation(selectSlotId);
        slots[selectSlotId].SetItemTaken();
        slots[selectSlotId].SetSelected(true);
        Request(ResponseRandomArtifact);
    }

    /// <summary>True passes the turn on.</summary>
    bool CheckNextOrder(int messageId)
    {
        if (messageId != nowOrderId + TIMER_MESSAGE_OFFSET) return false;
        SelectTimeOut();
        return true;
    }

    void OnFinishedOrder(int maxOrderId)
    {
        if (!isOpen) return;
        isOpen = false;
        nowOrderId = maxOrderId;
        EndOwnTurn();
        talkWindow.Hide();
        DisableSlots();
        DropWaitingNotice();
        syncController!.StartTimer(RESULT_CLOSE_INTERVAL, ClosingMessage, messageId => messageId == ClosingMessage);
    }

    void CheckMultiStatus()
    {
        if (mode == Mode.CLOSE) return;
        if (syncController!.IsCloseResultWindows()) EndRoomPick();
        else if (!isOpen && DialogBoxController.Instance is not { IsShown: true }) WaitForClosing();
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
