/*
 * Tallies messages and bytes in both directions under a readable name. OnMessage and OnMessageSent
 * both go through Find, which has NameOf build the key and then fetches or creates the entry. For
 * set, delete and RPC messages NameOf asks the managers of QuorlNetwork.instance, so their names
 * depend on what these know at that moment.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Messages;

namespace Velmor.Game.Net;

/// <summary>Counts the messages of the channel that it is added to, by kind, to see what a room's traffic consists of.</summary>
public sealed class StatMessageChannelListener : IMessageChannelListener
{
    public Dictionary<string, MessageStatistics> MessageStatisticsMap { get; } = [];

    public void Reset() => MessageStatisticsMap.Clear();

    public void OnMessage(IMessageChannel channel, object message, int byteSize)
    {
        var statistics = Find(message);
        statistics.receivedCount++;
        statistics.bytesReceived += byteSize;
    }

    public void OnMessageSent(IMessageChannel channel, object message, int byteSize)
    {
        var statistics = Find(message);
        statistics.sentCount++;
        statistics.bytesSent += byteSize;
    }

    /// <summary>
    /// Calls itself on what a relay carries, so a relayed creation of object type 3 counts as
    /// "Relay ReplicaCreateMessage[3]", apart from a direct one. A relay without content ends in
    /// "null".
    /// </summary>
    static string NameOf(object? message) => message switch
    {
        ReplicaCreateMessage<Replica> create => $"ReplicaCreateMessage[{create.objectType}]",
        ReplicaCreateNotification<Replica> created => $"ReplicaCreateNotification[{created.replica.objectType}]",
        ReplicaSetMessage<Replica> set => "ReplicaSetMessage" + ObjectTypeOf(set.primaryKey),
        ReplicaSetNotification<Replica> set => "ReplicaSetNotification" + ObjectTypeOf(set.replicaId),
        DeleteMessage<Replica> delete => "DeleteMessage<Replica>" + ObjectTypeOf(delete.primaryKey),
        RoomRelayMessage relay => "Relay " + NameOf(relay.messageToRelay),
        RoomDirectRelayMessage relay => "DRelay " + NameOf(relay.messageToRelay),
        RoomRelayNotification relay => "RelayNotif " + NameOf(relay.messageToRelay),
        RoomDirectRelayNotification relay => "DRelayNotif " + NameOf(relay.messageToRelay),
        RpcMessage call => QuorlNetwork.instance.rpcManager.TryGetRpcInfo(call.instanceId, call.procedureHash, out var handler)
            ? $"RPC[{handler.Type.Name}.{handler.Method.Name}]"
            : $"RPC[{call.procedureHash}]",
        _ => message?.GetType().Name ?? "null",
    };

    /// <summary>
    /// An id that is not among the network instances adds nothing, so messages about one object may
    /// count under the bare name first and under the one with its type once it is known.
    /// </summary>
    static string ObjectTypeOf(long instanceId) =>
        QuorlNetwork.instance.replicatorManager.FindNetworkInstance(instanceId) is { } replicator ? $"[{replicator.objectType}]" : "";

    MessageStatistics Find(object message)
    {
        var name = NameOf(message);
        if (!MessageStatisticsMap.TryGetValue(name, out var statistics)) MessageStatisticsMap[name] = statistics = new(name);
        return statistics;
    }
}
