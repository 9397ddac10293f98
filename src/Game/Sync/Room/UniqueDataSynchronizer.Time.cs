using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Web;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Events;
using Kind = Velmor.Game.Sync.UniqueDataSynchronizer.UniqueDataSynchronizerRpc;

namespace Velmor.Game.Sync;

// The room's clock, what is timed by it, and the signs that the link lives.
partial class UniqueDataSynchronizer
{
    const double RepeatTimeRequestAfter = 5;

    /// <summary>Real time of the request for the host's time that is out; null when none is.</summary>
    double? lastSyncTimeMessageTimestamp;

    public void SendOrvelSyncTimer(int id, int timer, int messageId)
    {
        if (TimersWith(id) is not { } timers) return;
        timers.SetSyncTimer(SyncTimeManager.SyncTime, id, timer, messageId);
        RpcToOtherMembers(GetRpcMethod(Kind.SendOrvelTimer), timers.GetTimerParam(id));
    }

    public void SendBossStartTime(float time)
    {
        if (RoomManager.IsHost) RoomManager.StartBossBattleTime = time;
        else RpcToRoomOwner(GetRpcMethod(Kind.SendBossStartTime), time);
    }

    public void SendHeartbeat() => RpcToOtherMembers(GetRpcMethod(Kind.SendMemberHeartbeat), this.SetMessageBuffer(null));

    /// <summary>Sends a call that does nothing, so that the time until its delivery can be measured.</summary>
    public void SendRttStart(RpcSuccessEventHandler? success, FailureEventHandler? failure) =>
        RpcToOtherMembers(GetRpcMethod(Kind.StartRtt), success, failure, this.SetMessageBuffer(null));

    static IScriptTimerSequencer? TimersWith(int slot) =>
        NetworkManager.Sequencer?.Timer is { } timers && slot >= 0 && slot < timers.GetBufferSize() ? timers : null;

    bool UpdateSyncTime(float gameTime)
    {
        var now = World.Clock.RealTime;
        if (RoomManager.IsHost)
        {
            lastSyncTimeMessageTimestamp = null;
            syncTimeManager.SetHostTime(gameTime);
        }
        else if (lastSyncTimeMessageTimestamp is not { } asked || now - asked >= RepeatTimeRequestAfter)
        {
            if (lastSyncTimeMessageTimestamp is not null) syncTimeManager.ForgetRequest();
            lastSyncTimeMessageTimestamp = now;
            RpcToRoomOwner(GetRpcMethod(Kind.RequestGameTime), this.MyUID());
        }
        return true;
    }

    void ForgetTimeRequest()
    {
        lastSyncTimeMessageTimestamp = null;
        syncTimeManager.ForgetRequest();
    }

    // A host that is still setting up has no room time yet.
    [QuorlRpc]
    void OnCheckHostTime(UID requester, QuorlRpcContext caller)
    {
        if (caller.Is(requester) && RoomManager.IsHost && stageManager is not null)
            Rpc(requester, GetRpcMethod(Kind.SendGameTime), syncTimeManager.CurrentTime);
    }

    [QuorlRpc]
    void OnSyncGameTime(float time, QuorlRpcContext caller)
    {
        if (!caller.IsHost() || !float.IsFinite(time)) return;
        lastSyncTimeMessageTimestamp = null;
        syncTimeManager.SetHostTime(time);
    }

    [QuorlRpc]
    void OnOrvelSyncTimer(ScriptTimerParam? param, QuorlRpcContext caller)
    {
        if (caller.IsHost() && param is not null)
            TimersWith(param.id)?.SetSyncTimer(param.baseTime, param.id, param.timer, param.messageId);
    }

    // The shared time runs a cycle behind the room time, so no member's can lie ahead of it.
    [QuorlRpc]
    void OnSyncBossStartTime(float time)
    {
        if (time > 0 && time <= syncTimeManager.CurrentTime) RoomManager.StartBossBattleTime = time;
    }

    [QuorlRpc]
    void OnMemberHeartbeat(object? nothing) => GameConnectionManager.Instance?.GetInGameConnection()?.ReceiveHeartbeat();

    [QuorlRpc]
    void OnRttStart(object? nothing) { }
}
