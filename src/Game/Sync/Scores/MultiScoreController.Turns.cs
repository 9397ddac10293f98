using Velmor.Engine;
using Velmor.Game.Session;
using static Velmor.Game.Foundation.InitStatus;

namespace Velmor.Game.Sync;

// The turns of the pick. The host announces each; the one after the last ends the picking, and the next closes the result.
partial class MultiScoreController
{
    const int NoTurn = -1;
    const int Skip = -1;

    /// <summary>By seat, as the result screen has placed the members; it also gives turns to those who have left.</summary>
    readonly int[] turns = [NoTurn, NoTurn, NoTurn, NoTurn];

    /// <summary>By turn: the slot that was taken in it.</summary>
    readonly Dictionary<int, int> picks = [];

    Func<int, bool>? onGetArtifactResponse;
    Action<int, int>? onChangedOrderId;
    Action<int>? onFinishOrder;
    Action<int>? onTakenItem;
    Action<bool>? onRequestArtifactResponse;

    Progress window = Progress.None;
    Progress ownPick = Progress.None;
    bool wantsSkip;
    int currentOrderId = NoTurn;
    int maxOrderCount;

    /// <summary>The turn that a guest would have announced; it does so if it becomes the host.</summary>
    int requestOrderId = NoTurn;

    int orderId => TurnOf(RoomManager.MyPartyId);

    public void RegisterEventHandler(
        Func<int, bool>? onGetArtifactResponse, Action<int, int>? onChangedOrderId, Action<int>? onFinishOrder, Action<int>? onTakenItem)
    {
        this.onGetArtifactResponse = onGetArtifactResponse;
        this.onChangedOrderId = onChangedOrderId;
        this.onFinishOrder = onFinishOrder;
        this.onTakenItem = onTakenItem;
        foreach (var item in picks.Values) onTakenItem?.Invoke(item);
        if (currentOrderId != NoTurn) TellTurn(NoTurn);
    }

    public void RegisterOrderId(int slot, int place) => turns[slot] = place;

    public void OpenArtifactWindows()
    {
        if (window != Progress.None) return;
        window = Progress.Request;
        if (RoomManager.IsHost) syncBonus?.NotificationOpenArtifactWindow();
    }

    public void SetOpenArtifactWindows() => window = Progress.Success;

    public bool IsOpenArtifactWindows() => window == Progress.Success;

    public void OpenResultWindows(int orderCount)
    {
        maxOrderCount = orderCount;
        // A host whose screen was ready sooner has announced the first turn already.
        if (currentOrderId == NoTurn) EndTurn(NoTurn);
    }

    public bool IsCloseResultWindows() => currentOrderId > maxOrderCount;

    public int GetCurrentOrderId() => currentOrderId;

    public bool IsOrderable() => orderId != NoTurn && orderId == currentOrderId;

    public bool IsRequestableArtifact() => IsOrderable() && ownPick == Progress.None;

    public void RequestArtifact(int item, Action<bool>? onResponse)
    {
        onRequestArtifactResponse = onResponse;
        ownPick = Progress.Request;
        syncBonus?.RequestGetterItem(item, orderId);
    }

    public void RequestForcedGet(int item) => syncBonus?.ForcedItemGet(item, orderId);

    /// <summary>While a pick waits for its answer, the skip is sent only if that is a refusal.</summary>
    public void RequestSkip()
    {
        if (!IsOrderable()) return;
        wantsSkip = true;
        if (ownPick == Progress.None) CurrentRequestSkip();
    }

    public void CurrentRequestSkip()
    {
        wantsSkip = false;
        RequestArtifact(Skip, null);
    }

    public void Close()
    {
        if (RoomManager.IsHost) syncBonus?.NotificationNextOrderId(maxOrderCount + 1);
    }

    /// <summary>The host decides on a pick. A skip ends the turn, and is answered as a refusal.</summary>
    public bool RequestGetterItem(int item, int turn)
    {
        if (turn != currentOrderId) return false;
        if (item >= 0) return onGetArtifactResponse?.Invoke(item) ?? false;
        EndTurn(turn);
        return false;
    }

    /// <summary>All hear how a pick has ended.</summary>
    /// <param name="isLocal">It was this member's.</param>
    public void OnGetterItem(int item, bool granted, bool isLocal, int turn)
    {
        // The host's answer and the picker's own word may both come.
        var isNews = granted && picks.TryAdd(turn, item);
        if (isLocal) AnswerOwnPick(granted);
        if (!isNews) return;
        onTakenItem.Tell(World.Log, l => l(item));
        EndTurn(turn);
    }

    public void SetNextOrderId(int turn)
    {
        if (turn <= currentOrderId) return;
        var previous = currentOrderId;
        currentOrderId = turn;
        TellTurn(previous);
    }

    /// <summary>Whether a turn is this seat's, and has begun.</summary>
    internal bool HasHadTurn(int seat, int turn) => turn != NoTurn && turn == TurnOf(seat) && turn <= currentOrderId;

    int TurnOf(int seat) => Seats.IsNumber(seat) ? turns[seat] : NoTurn;

    void AnswerOwnPick(bool granted)
    {
        if (ownPick == Progress.Success) return;
        var answer = onRequestArtifactResponse;
        onRequestArtifactResponse = null;
        ownPick = granted ? Progress.Success : Progress.None;
        answer.Tell(World.Log, l => l(granted));
        if (wantsSkip && IsRequestableArtifact()) CurrentRequestSkip();
    }

    void TellTurn(int previous)
    {
        if (currentOrderId == maxOrderCount) onFinishOrder?.Invoke(currentOrderId);
        else if (currentOrderId < maxOrderCount) onChangedOrderId?.Invoke(previous, currentOrderId);
    }

    /// <param name="turn">Below 0 for whichever is in play. One that is over already ends nothing.</param>
    void EndTurn(int turn)
    {
        if (turn >= 0 && turn != currentOrderId) return;
        requestOrderId = currentOrderId + 1;
        if (RoomManager.IsHost) syncBonus?.NotificationNextOrderId(requestOrderId);
    }

    void AnnounceWhatIsDue()
    {
        if (window == Progress.Request) syncBonus?.NotificationOpenArtifactWindow();
        if (requestOrderId > currentOrderId) syncBonus?.NotificationNextOrderId(requestOrderId);
    }

    /// <summary>Who has left can't pick, and nobody waits for him.</summary>
    void PassTurnOfTheAbsent()
    {
        if (currentOrderId < 0 || currentOrderId >= maxOrderCount || requestOrderId > currentOrderId) return;
        if (Array.IndexOf(turns, currentOrderId) is >= 0 and var seat && Seats.At(seat) is null) EndTurn(currentOrderId);
    }

    void ClearTurns()
    {
        Array.Fill(turns, NoTurn);
        picks.Clear();
        window = ownPick = Progress.None;
        wantsSkip = false;
        currentOrderId = requestOrderId = NoTurn;
        maxOrderCount = 0;
        onRequestArtifactResponse = null;
        RegisterEventHandler(null, null, null, null);
    }
}
