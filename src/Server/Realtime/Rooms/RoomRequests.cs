using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Server.Realtime.Search;

namespace Velmor.Server.Realtime.Rooms;

/// <summary>Makes, changes, deletes and finds rooms.</summary>
static class RoomRequests
{
    const int MaxRoomCount = 1000;

    public static void Register(RoomServer server)
    {
        server.On<RoomCreateMessage<CustomizableMatchRoom>>((client, request) => Create(server, client, request));
        server.On<SetMessage<CustomizableMatchRoom>>(Set);
        server.On<DeleteMessage<CustomizableMatchRoom>>((client, request) => Delete(server, client, request));
        server.On<SearchMessage<CustomizableMatchRoom>>((client, request) =>
            client.Answer(request, new SearchResponse<CustomizableMatchRoom>
            {
                modelCollection = request.Find(server.Rooms.Values.Select(room => room.Model.HidePassword()), room => room.primaryKey),
            }));
    }

    static void Create(RoomServer server, ClientConnection client, RoomCreateMessage<CustomizableMatchRoom> request)
    {
        if (client.Member != null) throw new RefusalException(RoomErrorCode.AlreadyInRoom);
        if (server.Rooms.Count >= MaxRoomCount) throw new RefusalException(RoomErrorCode.MaxRoomCountReached);
        var room = new Room(new CustomizableMatchRoom());
        PropertyMap.Apply(room.Model, request.properties);
        room.Model.primaryKey = server.NextId();
        room.Model.ownerUid = client.Uid;
        var owner = MemberRequests.Enter(server, client, room, request.roomMemberProperties);
        server.Rooms.Add(room.Model.primaryKey, room);
        client.Answer(request, new RoomCreateResponse<CustomizableMatchRoom> { model = room.Model, roomMember = owner.Record });
    }

    static void Set(ClientConnection client, SetMessage<CustomizableMatchRoom> request)
    {
        var owner = client.Member is { IsOwner: true } member && member.Room.Model.primaryKey == request.primaryKey
            ? member
            : throw new RefusalException(RoomErrorCode.NotRoomOwner);
        PropertyMap.Apply(owner.Room.Model, request.properties);
        client.Answer(request, new SetResponse<CustomizableMatchRoom> { primaryKey = request.primaryKey });
        owner.Room.Notify(new RoomSetNotification<CustomizableMatchRoom> { room = owner.Room.Model }, except: owner);
    }

    static void Delete(RoomServer server, ClientConnection client, DeleteMessage<CustomizableMatchRoom> request)
    {
        if (!server.Rooms.TryGetValue(request.primaryKey, out var room)) throw new RefusalException(StandardErrorCode.ModelNotFound);
        if (client.Member is not { IsOwner: true } owner || owner.Room != room) throw new RefusalException(RoomErrorCode.NotRoomOwner);

        // The owner listens for this again after the answer, so it must have come before.
        room.Notify(new RoomDeleteNotification<CustomizableMatchRoom> { primaryKey = request.primaryKey });
        foreach (var member in room.Members) member.Client?.Member = null;
        server.Rooms.Remove(request.primaryKey);
        client.Answer(request, new DeleteResponse<CustomizableMatchRoom> { primaryKey = request.primaryKey });
    }
}
