using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Serialization;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Keeps the replicated objects of the rooms.</summary>
static class ReplicaRequests
{
    // Property 0 of a replica is a mask: who may create it, and what becomes of it when its owner goes.
    const int MaskProperty = 0;
    const int ForRoomOwnerOnly = 8;
    const int OutlivesOwner = 2;

    public static void Register(RoomServer server)
    {
        server.On<ReplicaCreateMessage<Replica>>((client, request) => Create(server, client, request));
        server.On<ReplicaSetMessage<Replica>>((client, request) => Set(server, client, request));
        server.On<DeleteMessage<Replica>>(Delete);
    }

    /// <summary>Gives the replicas of a member who has gone to the owner of the room, or deletes them.</summary>
    public static void Release(Member gone)
    {
        var room = gone.Room;
        foreach (var replica in room.Replicas.Values.Where(replica => gone.Record.uid!.Equals(replica.ownerUid)).ToArray())
        {
            if ((MaskOf(replica.properties) & OutlivesOwner) != 0)
            {
                replica.ownerUid = room.Model.ownerUid;
                room.Notify(new ReplicaChangeOwnerNotification<Replica> { replicaId = replica.primaryKey, ownerUid = replica.ownerUid });
            }
            else
            {
                Remove(room, replica);
                room.Notify(new ReplicaDeleteNotification<Replica> { replicaId = replica.primaryKey });
            }
        }
    }

    static void Create(RoomServer server, ClientConnection client, ReplicaCreateMessage<Replica> request)
    {
        if (client.Member is not { } creator || creator.Record.roomId != request.roomId)
            throw new RefusalException(ReplicaErrorCode.NotRoomMember);
        if ((MaskOf(request.properties) & ForRoomOwnerOnly) != 0 && !creator.IsOwner)
            throw new RefusalException(ReplicaErrorCode.NotRoomOwner);
        var size = Footprint.Of(request.properties);
        CheckSize(size, server.Limits);
        creator.Room.Resize(Footprint.Replica + size);
        var replica = new Replica
        {
            objectType = request.objectType,
            ownerUid = client.Uid,
            primaryKey = server.Directory.NextId(),
            properties = request.properties,
            roomId = request.roomId,
        };
        creator.Room.Replicas.Add(replica.primaryKey, replica);
        client.Answer(request, new ReplicaCreateResponse<Replica> { model = replica });
        creator.Room.Notify(new ReplicaCreateNotification<Replica> { replica = replica }, except: creator);
    }

    static void Set(RoomServer server, ClientConnection client, ReplicaSetMessage<Replica> request)
    {
        var replica = FindOwn(client, request.primaryKey);
        var growth = request.properties.Sum(entry =>
            Footprint.OfEntry(entry.Value) - (replica.properties.TryGetValue(entry.Key, out var held) ? Footprint.OfEntry(held) : 0));
        if (growth > 0) CheckSize(Footprint.Of(replica.properties) + growth, server.Limits);
        client.Member!.Room.Resize(growth);
        foreach ((var key, var value) in request.properties) replica.properties[key] = value;
        client.Answer(request, new SetResponse<Replica> { primaryKey = request.primaryKey });
        client.Member.Room.Notify(
            new ReplicaSetNotification<Replica> { replicaId = request.primaryKey, properties = request.properties }, except: client.Member);
    }

    static void Delete(ClientConnection client, DeleteMessage<Replica> request)
    {
        var replica = FindOwn(client, request.primaryKey);
        Remove(client.Member!.Room, replica);
        client.Answer(request, new DeleteResponse<Replica> { primaryKey = request.primaryKey });
        client.Member.Room.Notify(new ReplicaDeleteNotification<Replica> { replicaId = request.primaryKey }, except: client.Member);
    }

    static Replica FindOwn(ClientConnection client, long replicaId) =>
        client.Member?.Room.Replicas.GetValueOrDefault(replicaId) is { } replica && client.Uid!.Equals(replica.ownerUid)
            ? replica
            : throw new RefusalException(ReplicaErrorCode.NotReplicaOwner);

    static void Remove(Room room, Replica replica)
    {
        room.Replicas.Remove(replica.primaryKey);
        room.Resize(-Footprint.Replica - Footprint.Of(replica.properties));
    }

    static void CheckSize(long size, ServerLimits limits)
    {
        if (size > limits.MaxPropertiesSize) throw new RefusalException(RoomErrorCode.MessageLimitReached);
    }

    /// <summary>A mask that is no number, or can't be read at all, counts as none.</summary>
    static int MaskOf(Dictionary<int, object?> properties)
    {
        try
        {
            return SmallValue.Read(properties.GetValueOrDefault(MaskProperty)) is int mask ? mask : 0;
        }
        catch (SerializationException)
        {
            return 0;
        }
    }
}
