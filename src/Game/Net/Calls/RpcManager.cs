/*
 * Turns a call by name into an RpcMessage and relays it to one member or to all others. Each
 * public method first checks what it needs (connection, room, shared target), and a failed check
 * reports through Fail and sends nothing. The name then becomes a hash by way of the table that
 * RegisterRpc fills, so a type must be registered before its methods are called. Calls meant for
 * this client skip the network and go straight to InvokeRpc.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Events;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Logging;

namespace Velmor.Game.Net;

/// <summary>Runs methods of shared objects at other members of the room. A call that can't be sent ends in its failure handler.</summary>
public sealed partial class RpcManager(QuorlNetwork network)
{
    static readonly Logger Logger = Logger.GetLogger(nameof(RpcManager));

    /// <summary>Calls one member. A call to oneself runs at once, and no success handler with it.</summary>
    public void Rpc(
        UID? to, string rpcName, QuorlBehaviour target, RpcSuccessEventHandler? success, FailureEventHandler? failure, object?[] args)
    {
        // The first check that fails ends the chain, so the failure handler runs once at most.
        // IsShared has to pass before the next line, since both HashOf and Compose read the
        // replicator.
        if (!IsConnected(failure) || !IsInRoom(failure) || !IsShared(target, failure)) return;
        var call = Compose(target, HashOf(target, rpcName), args);
        // Null means that no owner is known. A call to oneself takes the caller's own array, which
        // InvokeRpc copies before it converts arguments.
        if (to is null) Fail(failure, (int)ReplicaErrorCode.ReplicaNotSynchronized);
        else if (to.Equals(network.roomSession.uid)) InvokeRpc(call.instanceId, call.procedureHash, args, to);
        else network.SendRoomDirectRelay(to, call, success is null ? null : _ => success(new()), failure);
    }

    /// <summary>
    /// Outside a room the receiver is null, but the room check in Rpc comes first and reports
    /// NotRoomMember. If this client owns the room, the method runs here at once.
    /// </summary>
    public void RpcToRoomOwner(
        string rpcName, QuorlBehaviour target, RpcSuccessEventHandler? success, FailureEventHandler? failure, object?[] args) =>
        Rpc(network.room?.ownerUid, rpcName, target, success, failure, args);

    public void RpcToOtherMembers(
        string rpcName, QuorlBehaviour target, RpcSuccessEventHandler? success, FailureEventHandler? failure, object?[] args)
    {
        // HashOf needs the replicator, hence the checks before it; the overload repeats them and
        // adds the one for the room.
        if (IsConnected(failure) && IsShared(target, failure)) RpcToOtherMembers(HashOf(target, rpcName), target, success, failure, args);
    }

    /// <summary>
    /// Takes the finished hash, so that RpcToAll looks the name up once and an unmarked method is
    /// logged once.
    /// </summary>
    public void RpcToOtherMembers(
        int procedureHash, QuorlBehaviour target, RpcSuccessEventHandler? success, FailureEventHandler? failure, object?[] args)
    {
        if (!IsConnected(failure) || !IsInRoom(failure) || !IsShared(target, failure)) return;
        network.SendRoomRelay(Compose(target, procedureHash, args), success is null ? null : _ => success(new()), failure);
    }

    /// <summary>Runs the call here at once, even outside a room, and then at all others.</summary>
    public void RpcToAll(
        string rpcName, QuorlBehaviour target, RpcSuccessEventHandler? success, FailureEventHandler? failure, object?[] args)
    {
        // The room is not checked here, because the local run has to happen without one too; the
        // relay below checks it.
        if (!IsConnected(failure) || !IsShared(target, failure)) return;
        var hash = HashOf(target, rpcName);
        // Runs before the relay: if the method throws, the exception leaves from here and the
        // others never get the call.
        InvokeRpc(target.quorlReplicator!.networkInstanceId, hash, args, network.roomSession.uid);
        RpcToOtherMembers(hash, target, success, failure, args);
    }

    /// <summary>
    /// The target must have passed IsShared. The message holds the caller's array, not a copy.
    /// </summary>
    static RpcMessage Compose(QuorlBehaviour target, int hash, object?[] args) =>
        new() { instanceId = target.quorlReplicator!.networkInstanceId, procedureHash = hash, arguments = args };

    bool IsConnected(FailureEventHandler? failure)
    {
        if (network.roomSession.IsConnected) return true;
        Fail(failure, (int)StandardErrorCode.ConnectionError);
        return false;
    }

    bool IsInRoom(FailureEventHandler? failure)
    {
        if (network.room is not null) return true;
        Logger.Warning("Can't use RPC when not joined to room");
        Fail(failure, (int)RoomErrorCode.NotRoomMember);
        return false;
    }

    /// <summary>
    /// Fails both without a replicator and with one whose id is still Unassigned, as receivers find
    /// the object by that id alone.
    /// </summary>
    bool IsShared(QuorlBehaviour target, FailureEventHandler? failure)
    {
        if (target.quorlReplicator is { networkInstanceId: not QuorlReplicator.Unassigned }) return true;
        var reason = target.quorlReplicator is null ? "it does not have QuorlReplicator attached" : "networkInstanceId is not assigned yet";
        Logger.Warning($"Can't use RPC for \"{target}\" because {reason}.");
        Fail(failure, (int)ReplicaErrorCode.ReplicaNotSynchronized);
        return false;
    }

    /// <summary>
    /// Runs the handler before the calling method returns, with the same kind of exception that
    /// carries an error code from the server. Without a handler nothing happens.
    /// </summary>
    void Fail(FailureEventHandler? failure, int code) => failure?.Invoke(new(network.roomSession, new ErrorCodeException(code)));
}
