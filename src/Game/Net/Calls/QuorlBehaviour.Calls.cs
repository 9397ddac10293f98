/*
 * Lets a behaviour call marked methods on the copies of itself that other members hold. The
 * methods here only fill in what RpcManager needs: this behaviour as the target, the receiver
 * where there is one, and null for handlers the caller left out. RpcManager then checks the
 * connection, the room and the replicator, and sends the call or runs it here.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Events;

namespace Velmor.Game.Net;

/// <content>Calling methods marked with <see cref="QuorlRpcAttribute"/> on other members' copies of this behaviour.</content>
public abstract partial class QuorlBehaviour
{
    /// <summary>
    /// Looked up anew at each call, because the network belongs to the current run and is replaced
    /// after Destroy; a kept reference could outlive it.
    /// </summary>
    static RpcManager Calls => QuorlNetwork.instance.rpcManager;

    /// <summary>Calls the owner of this object.</summary>
    public void Rpc(string rpcName, params object?[] args) => Calls.Rpc(quorlReplicator?.ownerUid, rpcName, this, null, null, args);

    /// <summary>
    /// Without a replicator the receiver is null, and the call ends in the failure handler. Two
    /// leading null arguments bind to this overload as handlers and are not sent as arguments.
    /// </summary>
    public void Rpc(string rpcName, RpcSuccessEventHandler? success, FailureEventHandler? failure, params object?[] args) =>
        Calls.Rpc(quorlReplicator?.ownerUid, rpcName, this, success, failure, args);

    /// <summary>Calls one member.</summary>
    public void Rpc(UID to, string rpcName, params object?[] args) => Calls.Rpc(to, rpcName, this, null, null, args);

    public void Rpc(UID to, string rpcName, RpcSuccessEventHandler? success, FailureEventHandler? failure, params object?[] args) =>
        Calls.Rpc(to, rpcName, this, success, failure, args);

    public void RpcToRoomOwner(string rpcName, params object?[] args) => Calls.RpcToRoomOwner(rpcName, this, null, null, args);

    public void RpcToRoomOwner(string rpcName, RpcSuccessEventHandler? success, FailureEventHandler? failure, params object?[] args) =>
        Calls.RpcToRoomOwner(rpcName, this, success, failure, args);

    public void RpcToOtherMembers(string rpcName, params object?[] args) => Calls.RpcToOtherMembers(rpcName, this, null, null, args);

    public void RpcToOtherMembers(string rpcName, RpcSuccessEventHandler? success, FailureEventHandler? failure, params object?[] args) =>
        Calls.RpcToOtherMembers(rpcName, this, success, failure, args);

    public void RpcToAll(string rpcName, params object?[] args) => Calls.RpcToAll(rpcName, this, null, null, args);

    /// <summary>
    /// The failure handler speaks only for the sending: outside a room it gets NotRoomMember
    /// although the method has already run here.
    /// </summary>
    public void RpcToAll(string rpcName, RpcSuccessEventHandler? success, FailureEventHandler? failure, params object?[] args) =>
        Calls.RpcToAll(rpcName, this, success, failure, args);
}
