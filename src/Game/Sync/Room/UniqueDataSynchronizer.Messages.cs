using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Ui;
using static Velmor.Boundary.Core.OrvelSyncMessage;
using Kind = Velmor.Game.Sync.UniqueDataSynchronizer.UniqueDataSynchronizerRpc;

namespace Velmor.Game.Sync;

// What the cores tell each other while a stage runs.
partial class UniqueDataSynchronizer
{
    /// <summary>Messages of higher types are between a client and its own core.</summary>
    internal const int LastSharedType = 0xFFFF;

    // A message's type travels with its sender's seat in the two top bits.
    const int SeatShift = 30;
    const int TypeMask = (1 << SeatShift) - 1;

    /// <summary>0 while the member has no body.</summary>
    internal static int OwnPlayerIndex => Player.GetMyPlayer()?.PlayerId ?? 0;

    /// <summary>Goes to all members, this one too.</summary>
    public void SendOrvelSyncMessage(int type, int key, int value) =>
        RpcToAll(GetRpcMethod(Kind.SendOrvelMessage), type | OwnPlayerIndex << SeatShift, key, value);

    public void SendGimmickFlag(int index, int flag) => RpcToOtherMembers(GetRpcMethod(Kind.SendGimmickFlag), index, flag);

    public void SendHostFlag(int index, int flag) => RpcToOtherMembers(GetRpcMethod(Kind.SendHostFlag), index, flag);

    public void SendNetworkWaitStep(int step) => RpcToOtherMembers(GetRpcMethod(Kind.SendNetworkWaitStep), step);

    public void SendGameOverAll() => RpcToAll(GetRpcMethod(Kind.SendGameOver), 1);

    static void Deliver(int seat, int type, int key, int value)
    {
        switch (type)
        {
            case SYNC_SYSTEM_NET_TYPE_REACHABLE_STATE:
                RoomManager.SetPlayerReachableFLG(seat, key == 0, value);
                break;
            case SYNC_SYSTEM_NET_TYPE_CLEAR_STATE:
                RoomManager.SetPlayerClearFLG(seat, key == 0, value);
                break;
            case SYNC_SYSTEM_NET_TYPE_CHANGE_STAGE:
                if (seat == RoomManager.GetRoomOwnerID()) MenuInitializer.Instance?.multiContinueDialog?.SetStage(value, key);
                break;
            case SYNC_SYSTEM_NET_TYPE_OWNER_XTAL_ATTR:
                if (Seats.At(seat)?.userId == RoomManager.GetParser().Owner?.user_id) RoomManager.SetOrgXtalAttr(value);
                break;
            case <= LastSharedType when OrvelEngine.Instance is { IsCoreRunning: true }:
                QuendPluginIF.Orvel_ReceiveSyncMessage(seat, type, key, value);
                break;
        }
    }

    [QuorlRpc]
    void OnOrvelSyncMessage(int word, int key, int value, QuorlRpcContext caller)
    {
        var seat = Seats.Of(caller.senderUid);
        var claimed = word >>> SeatShift;
        // A member without a body claims 0, wherever he sits.
        if (seat >= 0 && (claimed == seat || claimed == 0)) Deliver(seat, word & TypeMask, key, value);
    }

    [QuorlRpc]
    void OnGimmickFlag(int index, int flag, QuorlRpcContext caller)
    {
        if (caller.IsHost() && StageManager.IsStarted) QuendPluginIF.Orvel_SetGimmickFlag(index, flag);
    }

    [QuorlRpc]
    void OnHostFlag(int index, int flag, QuorlRpcContext caller)
    {
        if (caller.IsHost() && StageManager.IsStarted) QuendPluginIF.Orvel_SetHostFlag(index, flag);
    }

    [QuorlRpc]
    void OnNetworkWaitStep(int step)
    {
        if (StageManager.IsStarted) QuendPluginIF.Orvel_SetNetworkWaitStep(step);
    }

    [QuorlRpc]
    void OnGameOver(int unused, QuorlRpcContext caller)
    {
        if (caller.IsHost()) StageManager.OnGameOver();
    }
}
