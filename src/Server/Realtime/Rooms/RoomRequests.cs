using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Server.Realtime.Search;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Makes, changes, deletes and finds rooms.</summary>
static class RoomRequests
{
    public static void Register(RoomServer server)
    {
        server.On<RoomCreateMessage<CustomizableMatchRoom>>((client, request) => Create(server, client, request));
        server.On<SetMessage<CustomizableMatchRoom>>((client, request) => Set(server, client, request));
        server.On<DeleteMessage<CustomizableMatchRoom>>((client, request) => Delete(server, client, request));
        server.On<SearchMessage<CustomizableMatchRoom>>((client, request) => Search(server, client, request));
        server.On<GetCountMessage<CustomizableMatchRoom>>((client, request) => Count(server, client, request));
    }

    static IEnumerable<CustomizableMatchRoom> SeenFromOutside(RoomServer server) =>
        server.Rooms.Values.Select(room => room.Model.HidePassword());

    static void Search(RoomServer server, ClientConnection client, SearchMessage<CustomizableMatchRoom> request)
    {
        var search = new ModelSearch(client, server);
        var found = search.FindPage(request, SeenFromOutside(server), room => room.primaryKey, room => room.properties);
        client.Answer(request, new SearchResponse<CustomizableMatchRoom> { modelCollection = found });
    }

    static void Count(RoomServer server, ClientConnection client, GetCountMessage<CustomizableMatchRoom> request)
    {
        var found = new ModelSearch(client, server).FindAll(request.condition, SeenFromOutside(server));
        client.Answer(request, new GetCountResponse<CustomizableMatchRoom> { count = found.Count });
    }

    static void Create(RoomServer server, ClientConnection client, RoomCreateMessage<CustomizableMatchRoom> request)
    {
        if (client.Member != null) throw new RefusalException(RoomErrorCode.AlreadyInRoom);
        if (server.Rooms.Count >= server.Limits.MaxRooms) throw new RefusalException(RoomErrorCode.MaxRoomCountReached);
        var room = new Room(server, new CustomizableMatchRoom { primaryKey = server.Directory.NextId(), ownerUid = client.Uid });
        new PropertyMap(typeof(CustomizableMatchRoom), request.properties, server.Limits).ApplyTo(room.Model);
        var roomSize = Footprint.Record + Footprint.Of(room.Model.properties);
        var owner = MemberRequests.Enter(server, client, room, request.roomMemberProperties, roomSize);
        server.Rooms.Add(room.Model.primaryKey, room);
        client.Answer(request, new RoomCreateResponse<CustomizableMatchRoom> { model = room.Model, roomMember = owner.Record });
    }

    static void Set(RoomServer server, ClientConnection client, SetMessage<CustomizableMatchRoom> request)
    {
        if (client.Member is not { IsOwner: true, Room: var room } owner || room.Model.primaryKey != request.primaryKey)
            throw new RefusalException(RoomErrorCode.NotRoomOwner);
        var fields = new PropertyMap(typeof(CustomizableMatchRoom), request.properties, server.Limits);
        room.Resize(fields.GrowthFrom(room.Model.properties));
        fields.ApplyTo(room.Model);
        room.Publish();
        client.Answer(request, new SetResponse<CustomizableMatchRoom> { primaryKey = request.primaryKey });
        room.Notify(new RoomSetNotification<CustomizableMatchRoom> { room = room.Model }, except: owner);
    }

    static void Delete(RoomServer server, ClientConnection client, DeleteMessage<CustomizableMatchRoom> request)
    {
        if (!server.Rooms.TryGetValue(request.primaryKey, out var room)) throw new RefusalException(StandardErrorCode.ModelNotFound);
        if (client.Member is not { IsOwner: true } owner || owner.Room != room) throw new RefusalException(RoomErrorCode.NotRoomOwner);

        // The owner listens for this again after the answer, so it must have come before.
        room.Notify(new RoomDeleteNotification<CustomizableMatchRoom> { primaryKey = request.primaryKey });
        room.Delete();
        client.Answer(request, new DeleteResponse<CustomizableMatchRoom> { primaryKey = request.primaryKey });
    }
}
