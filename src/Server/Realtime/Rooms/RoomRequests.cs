using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Client.Search;
using Velmor.Server.Realtime.Search;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Makes, changes, deletes and finds rooms.</summary>
static class RoomRequests
{
    public static void Register(RoomServer server)
    {
        server.On<RoomCreateMessage<CustomizableMatchRoom>>((client, request) => Create(server, client, request));
        server.On<CreateMessage<CustomizableMatchRoom>>((client, request) => CreateOnly(server, client, request));
        server.On<SetMessage<CustomizableMatchRoom>>((client, request) => Set(server, client, request));
        server.On<DeleteMessage<CustomizableMatchRoom>>((client, request) => Delete(server, client, request));
        server.On<SetByMessage<CustomizableMatchRoom>>((client, request) => SetBy(server, client, request));
        server.On<DeleteByMessage<CustomizableMatchRoom>>((client, request) => DeleteBy(server, client, request));
        ModelReader.Register(
            server, _ => server.Rooms.Values.Select(room => room.Model.HidePassword()), room => room.primaryKey,
            room => Footprint.Of(room.properties));
    }

    static void Create(RoomServer server, ClientConnection client, RoomCreateMessage<CustomizableMatchRoom> request)
    {
        if (client.Member != null || server.FindOwnRoom(client) != null) throw new RefusalException(RoomErrorCode.AlreadyInRoom);
        if (server.Rooms.Count >= server.Limits.MaxRooms) throw new RefusalException(RoomErrorCode.MaxRoomCountReached);
        var room = new Room(server, new CustomizableMatchRoom { primaryKey = server.Directory.NextId(), ownerUid = client.Uid });
        new PropertyMap(typeof(CustomizableMatchRoom), request.properties, server.Limits).ApplyTo(room.Model);
        var roomSize = Footprint.Record + Footprint.Of(room.Model.properties);
        var owner = request.joinImmediately ? MemberRequests.Enter(server, client, room, request.roomMemberProperties, roomSize) : null;
        if (owner == null)
        {
            room.Resize(roomSize);
            room.Publish();
        }
        server.Rooms.Add(room.Model.primaryKey, room);
        client.Answer(request, new RoomCreateResponse<CustomizableMatchRoom> { model = room.Model, roomMember = owner?.Record });
    }

    /// <summary>The request that is the same for all models says nothing of a member, so the client doesn't become one.</summary>
    static void CreateOnly(RoomServer server, ClientConnection client, CreateMessage<CustomizableMatchRoom> request) => Create(
        server,
        client,
        new() { requestId = request.requestId, properties = request.properties, joinImmediately = false });

    static void Set(RoomServer server, ClientConnection client, SetMessage<CustomizableMatchRoom> request)
    {
        if (server.FindOwnRoom(client) is not { } room || room.Model.primaryKey != request.primaryKey)
            throw new RefusalException(RoomErrorCode.NotRoomOwner);
        Change(server, room, request.properties);
        client.Answer(request, new SetResponse<CustomizableMatchRoom> { primaryKey = request.primaryKey });
        room.Notify(new RoomSetNotification<CustomizableMatchRoom> { room = room.Model }, except: client.Member);
    }

    static void SetBy(RoomServer server, ClientConnection client, SetByMessage<CustomizableMatchRoom> request)
    {
        var room = FindOwn(server, client, request.filter);
        if (room != null) Change(server, room, request.properties);
        client.Answer(request, new SetByResponse<CustomizableMatchRoom> { models = room == null ? [] : [room.Model] });
        room?.Notify(new RoomSetNotification<CustomizableMatchRoom> { room = room.Model }, except: client.Member);
    }

    static void Delete(RoomServer server, ClientConnection client, DeleteMessage<CustomizableMatchRoom> request)
    {
        if (!server.Rooms.TryGetValue(request.primaryKey, out var room)) throw new RefusalException(StandardErrorCode.ModelNotFound);
        if (server.FindOwnRoom(client) != room) throw new RefusalException(RoomErrorCode.NotRoomOwner);
        End(room);
        client.Answer(request, new DeleteResponse<CustomizableMatchRoom> { primaryKey = request.primaryKey });
    }

    static void DeleteBy(RoomServer server, ClientConnection client, DeleteByMessage<CustomizableMatchRoom> request)
    {
        var room = FindOwn(server, client, request.condition);
        if (room != null) End(room);
        client.Answer(request, new DeleteByResponse<CustomizableMatchRoom> { primaryKeys = room == null ? [] : [room.Model.primaryKey] });
    }

    /// <summary>The client's own room, if it meets a condition.</summary>
    static Room? FindOwn(RoomServer server, ClientConnection client, ICondition? condition) =>
        server.FindOwnRoom(client) is { } room && new ModelSearch(client, server).FindAll(condition, [room.Model]).Count > 0 ? room : null;

    static void Change(RoomServer server, Room room, Dictionary<string, object?> properties)
    {
        var fields = new PropertyMap(typeof(CustomizableMatchRoom), properties, server.Limits);
        room.Resize(fields.GrowthFrom(room.Model.properties));
        fields.ApplyTo(room.Model);
        room.Publish();
    }

    static void End(Room room)
    {
        // The owner listens for this again after the answer, so it must come before.
        room.Notify(new RoomDeleteNotification<CustomizableMatchRoom> { primaryKey = room.Model.primaryKey });
        room.Delete();
    }
}
