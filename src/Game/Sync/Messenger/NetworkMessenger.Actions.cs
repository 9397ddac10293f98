using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Net.Client.Core;
using Kind = Velmor.Game.Sync.NetworkMessenger.NetworkMessengerRpc;

namespace Velmor.Game.Sync;

// What two members could want at once. The host allows it to the first who asks, and tells all; the others hear nothing.
partial class NetworkMessenger
{
    readonly Queue<RequestActionParam> startActionsRequested = [];

    /// <summary>The host's own wishes are not judged again: it has reserved the item when it wanted it.</summary>
    public void RequestActions(RequestActionParam request)
    {
        if (!quorlAdapter.IsLocal()) return;
        if (RoomManager.IsHost) ToAll(Kind.SendAction, request);
        else RpcToRoomOwner(GetRpcMethod(Kind.RequestAction), this.MyUID(), request);
    }

    void StartActions()
    {
        while (Adapter?.networkAdapter is { } actions && startActionsRequested.TryDequeue(out var request))
            actions.PushActionQueue(request, executeNow: true);
    }

    [QuorlRpc]
    void OnRequestActions(UID? requester, RequestActionParam? request, QuorlRpcContext caller)
    {
        if (request is null || !RoomManager.IsHost || !caller.Is(this.OwnerUID())) return;
        if (Arbitration.Allows(request)) ToAll(Kind.SendAction, request);
    }

    [QuorlRpc]
    void OnStartActions(RequestActionParam? request, QuorlRpcContext caller)
    {
        if (request is null || !caller.IsHost()) return;
        startActionsRequested.Enqueue(request);
        StartActions();
    }
}
