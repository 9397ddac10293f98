using Velmor.Engine;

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

    [Setting] BonusMenuPlayerFrame[] playerFrames { get; set; } = [];

    /// <summary>The turn whose player the dialog names; -1 for none.</summary>
    int dialogOrderId { get; set; } = -1;

    /// <summary>False once the end of all turns has been handled.</summary>
    bool isOpen { get; set; } = true;

    /// <summary>It is this player's turn.</summary>
    bool selectTurnCheck { get; set; }

    /// <summary>This player's pick waits for the host's answer.</summary>
    bool requested { get; set; }

    /// <summary>All turns are over, and their dialog has gone.</summary>
    bool allGetEnd { get; set; }

    /// <summary>Seconds that the message of a time-out still stands.</summary>
    float dialogWaitTimer { get; set; }

    bool dialogWaitFlg { get; set; }

    void ResetTurns()
    {
        dialogOrderId = -1;
        isOpen = true;
        selectTurnCheck = false;
        requested = false;
        allGetEnd = false;
        dialogWaitTimer = 0;
        dialogWaitFlg = false;
    }

    void ListenToRoom()
    {
        syncController?.RegisterEventHandler(null, null, null, null);
        syncController?.RegisterEventHandler(RequestGetItem, OnChangedOrder, OnFinishedOrder, SetItemTaken);
    }

    // WAITS: BonusArtifacts.RequestGetItem
    bool RequestGetItem(int slot) => false;

    // WAITS: BonusArtifacts.OnChangedOrder
    void OnChangedOrder(int oldId, int currentId) { }

    // WAITS: BonusArtifacts.OnFinishedOrder
    void OnFinishedOrder(int maxOrderId) { }

    // WAITS: BonusArtifacts.SetItemTaken
    void SetItemTaken(int slot) { }

    // WAITS: BonusArtifacts.NextClickForMulti
    void NextClickForMulti(bool skip) { }

    // WAITS: BonusArtifacts.CloseRoomPick (Next after the last turn)
    void CloseRoomPick() { }

    // WAITS: BonusArtifacts.CheckMultiStatus
    void CheckMultiStatus() { }

    // WAITS: BonusArtifacts.DialogUpdate
    void DialogUpdate(int orderId) { }
}
