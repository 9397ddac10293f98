using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Search;
using Velmor.Net.Serialization;
using Velmor.Server.Realtime.Search;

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
        server.On<SetByMessage<Replica>>((client, request) => SetBy(server, client, request));
        server.On<DeleteMessage<Replica>>(Delete);
        server.On<DeleteByMessage<Replica>>((client, request) => DeleteBy(server, client, request));
        ModelReader.Register(
            server, client => RoomOf(client).Replicas.Values, replica => replica.primaryKey, replica => Footprint.Of(replica.properties));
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
        Change(server, client, [FindOwn(client, request.primaryKey)], request.properties);
        client.Answer(request, new SetResponse<Replica> { primaryKey = request.primaryKey });
    }

    /// <summary>Of a replica only the properties can be changed, and these have numbers for names.</summary>
    static void SetBy(RoomServer server, ClientConnection client, SetByMessage<Replica> request)
    {
        if (request.properties.Count != 1 || request.properties.GetValueOrDefault(nameof(Replica.properties)) is not RawValue raw)
            throw new RefusalException(ReplicaErrorCode.WrongPropertyMapFormat);
        var properties = raw.DecodeAs<Dictionary<int, object?>>(server.Serialization)
            ?? throw new RefusalException(ReplicaErrorCode.WrongPropertyMapFormat);
        var found = FindOwn(server, client, request.filter);
        Change(server, client, found, properties);
        client.Answer(request, new SetByResponse<Replica> { models = found });
    }

    static void Delete(ClientConnection client, DeleteMessage<Replica> request)
    {
        Delete(client, FindOwn(client, request.primaryKey));
        client.Answer(request, new DeleteResponse<Replica> { primaryKey = request.primaryKey });
    }

    static void DeleteBy(RoomServer server, ClientConnection client, DeleteByMessage<Replica> request)
    {
        var found = FindOwn(server, client, request.condition);
        foreach (var replica in found) Delete(client, replica);
        client.Answer(request, new DeleteByResponse<Replica> { primaryKeys = found.ConvertAll(replica => replica.primaryKey) });
    }

    /// <summary>Changes all of them or, where the room would grow too large, none.</summary>
    static void Change(RoomServer server, ClientConnection client, List<Replica> replicas, Dictionary<int, object?> properties)
    {
        var room = RoomOf(client);
        room.Resize(replicas.Sum(GrowthOf));
        foreach (var replica in replicas)
        {
            foreach ((var key, var value) in properties) replica.properties[key] = value;
            room.Notify(
                new ReplicaSetNotification<Replica> { replicaId = replica.primaryKey, properties = properties }, except: client.Member);
        }

        long GrowthOf(Replica replica)
        {
            var growth = properties.Sum(entry =>
                Footprint.OfEntry(entry.Value) - (replica.properties.TryGetValue(entry.Key, out var held) ? Footprint.OfEntry(held) : 0));
            if (growth > 0) CheckSize(Footprint.Of(replica.properties) + growth, server.Limits);
            return growth;
        }
    }

    static void Delete(ClientConnection client, Replica replica)
    {
        Remove(RoomOf(client), replica);
        RoomOf(client).Notify(new ReplicaDeleteNotification<Replica> { replicaId = replica.primaryKey }, except: client.Member);
    }

    static Room RoomOf(ClientConnection client) => client.Member?.Room ?? throw new RefusalException(ReplicaErrorCode.NotRoomMember);

    /// <summary>Those of the client's replicas that meet a condition.</summary>
    static List<Replica> FindOwn(RoomServer server, ClientConnection client, ICondition? condition) =>
        new ModelSearch(client, server).FindAll(
            condition, RoomOf(client).Replicas.Values.Where(replica => client.Uid!.Equals(replica.ownerUid)));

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
