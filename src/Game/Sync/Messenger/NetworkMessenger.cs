/*
 * Holds the common ground of the messenger: the checked ways to send, the queue of things that
 * wait for the actor, and the messages for parameters and animations. A sender goes through
 * ToOthers or ToAll, which do nothing without a connected room. A handler checks the caller before
 * it touches the core or the mirror. OnCreated must have fetched the QuorlAdapter before Adapter
 * is read, and OnFrame works off the queue once a mirror is bound.
 */
using R3;
using Velmor.Boundary.Core;
using Velmor.Game.Actors;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Kind = Velmor.Game.Sync.NetworkMessenger.NetworkMessengerRpc;

namespace Velmor.Game.Sync;

/// <summary>Sends and receives the messages of one object in a room. What arrives goes on to this client's core.</summary>
public sealed partial class NetworkMessenger : QuorlBehaviour
{
    /// <summary>What waits for the actor to be ready, each thing on its own.</summary>
    readonly List<(Func<ObjectAdapter, bool> IsReady, Action<ObjectAdapter> Act)> deferred = [];

    QuorlAdapter quorlAdapter = null!;

    /// <summary>
    /// The order matters: the instance is touched only after isInitialized has proved true.
    /// </summary>
    public static bool IsActiveNetwork => QuorlNetwork.isInitialized && QuorlNetwork.instance.roomSession.IsConnected;

    public ObjectAdapter? Adapter => quorlAdapter.Adapter;

    public ReadOnlyReactiveProperty<ObjectAdapter?> ReactiveAdapter => quorlAdapter.ReactiveAdapter;

    /// <summary>False when it goes by way of the host, and so comes back here too.</summary>
    public bool SendUpdateParam(bool hostOnly, SyncCharaParam change)
    {
        // On the direct way the sender is left out, so a true result tells the caller that no copy
        // will come back. The host never needs the detour, even with hostOnly.
        var isDirect = !hostOnly || RoomManager.IsHost;
        if (isDirect) ToOthers(Kind.SendUpdateParam, change);
        else RpcToRoomOwner(GetRpcMethod(Kind.RequestUpdateParam), change);
        return isDirect;
    }

    /// <summary>Answers whether the actor is this client's. The motions of monsters follow from their states, and are not sent.</summary>
    public bool SendStartAnimation(in StartAnimationParam start)
    {
        // Without a mirror there is nothing to record or send, and ownership is asked of the
        // QuorlAdapter instead.
        if (Adapter is not { } mirror) return quorlAdapter.IsLocal();
        if (mirror is { isLocal: true, networkAdapter.LastAnimation: var last } && mirror.GetObjType() != OrvelObjectType.PUBLIC_MONOBJ)
        {
            // The start is recorded even if it is not sent, so LastAnimation stays current for an
            // own actor while the stage is not synchronized.
            last.Update(start);
            if (StageManager.IsNetworkSynchronize || mirror.actor is { CanWorkLocalAnimation: true })
                ToOthers(Kind.SendStartAnimation, last);
        }
        return mirror.isLocal;
    }

    protected override void OnCreated() => quorlAdapter = Get<QuorlAdapter>()!;

    protected override void OnFrame()
    {
        if (Adapter is not { } mirror) return;
        StartActions();
        // Each entry is judged alone, so one that is not ready does not hold up those behind it,
        // and entries may run out of order.
        for (var i = 0; i < deferred.Count;)
        {
            var (isReady, act) = deferred[i];
            if (!isReady(mirror))
            {
                i++;
                continue;
            }
            // Removed before it runs, so that an act may call When without upsetting the index.
            // The next entry slides into this slot, hence no i++ here.
            deferred.RemoveAt(i);
            act(mirror);
        }
    }

    void ToOthers(Kind kind, params object?[] args)
    {
        if (IsActiveNetwork) RpcToOtherMembers(GetRpcMethod(kind), args);
    }

    void ToAll(Kind kind, params object?[] args)
    {
        if (IsActiveNetwork) RpcToAll(GetRpcMethod(kind), args);
    }

    void When(Func<ObjectAdapter, bool> isReady, Action<ObjectAdapter> act)
    {
        // A ready act runs at once, even ahead of entries still waiting. A deferred one gets the
        // mirror that is bound when it finally runs.
        if (Adapter is { } mirror && isReady(mirror)) act(mirror);
        else deferred.Add((isReady, act));
    }

    /// <summary>The own mirror, if the caller drives it.</summary>
    ObjectAdapter? DrivenBy(QuorlRpcContext caller) => caller.Drives(Adapter) ? Adapter : null;

    [QuorlRpc]
    void OnRequestUpdateParam(SyncCharaParam? change, QuorlRpcContext caller)
    {
        // Only the host relays, and only for an owner the caller drives. ToAll includes the member
        // who asked, which is how his own core gets the change.
        if (change is not null && RoomManager.IsHost && caller.Drives(change.owner)) ToAll(Kind.SendUpdateParam, change);
    }

    [QuorlRpc]
    void OnUpdateParam(SyncCharaParam? change, QuorlRpcContext caller)
    {
        // Relayed changes arrive with the host as caller, direct ones with the owner's driver;
        // both must pass.
        if (change is null || !(caller.IsHost() || caller.Drives(change.owner))) return;
        if (ObjectAdapter.FindAdapter(change.owner) is not { orvelObjNo: var number }) return;
        // The other party may be unknown here; the core then gets 0 for it, while an unknown owner
        // drops the change.
        var other = ObjectAdapter.FindAdapter(change.other)?.orvelObjNo ?? 0;
        if (change.paramType == SyncCharaParam.ParamType.Stat)
            OnChangeStatMessage.Send(number, change.param1, change.param2, change.param3);
        else if (change.paramType == SyncCharaParam.ParamType.Hp)
            LifeStatusMessage.Send(number, other, change.param1, change.param2, change.param3);
    }

    [QuorlRpc]
    void OnStartAnimation(NotificationAnimeStart? start, QuorlRpcContext caller)
    {
        if (start is not null) DrivenBy(caller)?.networkAdapter?.OnStartAnimation(start);
    }
}
