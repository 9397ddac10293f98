/*
 * Drives a match room client with hand-made notifications and checks the copy of the room that it
 * keeps. The constructor answers the client's create request on the spot, so each test starts
 * inside room 7 with member 1 as its owner. The tests then pass notifications through the shared
 * dispatcher and read the client's room, its members or the list of events heard.
 */
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Net.Tests.Client;

public class MatchRoomClientTests
{
    readonly MessageDispatcher notifications = new();
    readonly DefaultMatchRoomClient client;
    readonly List<string> heard = [];

    public MatchRoomClientTests()
    {
        // Answers the one request that is made here: to create a room.
        RequestDispatcher? requests = null;
        // The lambda uses the variable that is still being assigned. That works because it first
        // runs when Create sends its request, after the assignment.
        requests = new RequestDispatcher(
            request => requests!.Dispatch(new RoomCreateResponse<MatchRoom>
            {
                requestId = ((RoomCreateMessage<MatchRoom>)request).requestId,
                model = MakeRoom(owner: 1),
                roomMember = MakeMember(1),
            }),
            TimeProvider.System);
        client = new DefaultMatchRoomClient(requests, notifications);
        client.RoomOwnerChanged += (former, owner) => heard.Add($"owner {former?.name} {owner?.name}");
        client.RoomDeleted += room => heard.Add("deleted " + room.primaryKey);
        client.Create(new RoomProperties(), new RoomMemberProperties(), null, null);
    }

    [Fact]
    public void A_likeness_of_the_room_follows_what_the_server_says()
    {
        // Member 3 joins before member 2, so the expected "1 2 3" comes from sorting and not from
        // the order of arrival.
        Hear(new RoomJoinNotification<MatchRoom> { newlyJoinedMember = MakeMember(3) });
        Hear(new RoomJoinNotification<MatchRoom> { newlyJoinedMember = MakeMember(2) });
        Assert.Equal((3, "1 2 3"), (client.Room!.memberCount, string.Join(' ', client.SortedRoomMembers.Select(member => member.name))));

        // The first set names the owner the room already has and must raise no event; the second
        // turns owner 1 into 2, which gives the single owner line in heard.
        Hear(new RoomSetNotification<MatchRoom> { room = MakeRoom(owner: 1) });
        Hear(new RoomSetNotification<MatchRoom> { room = MakeRoom(owner: 2) });
        Hear(new RoomLeaveNotification<MatchRoom> { goneMember = MakeMember(1) });
        // Key 8 is another room's, so this one stays, with members 2 and 3.
        Hear(new RoomDeleteNotification<MatchRoom> { primaryKey = 8 });
        Assert.Equal(2, client.Room.memberCount);
        Hear(new RoomDeleteNotification<MatchRoom> { primaryKey = 7 });
        Assert.Null(client.Room);
        Assert.Equal(["owner 1 2", "deleted 7"], heard);
    }

    [Fact]
    public void A_listener_can_keep_the_likeness_in_place_of_a_client()
    {
        var data = new DefaultMatchRoomData<MatchRoom, MatchRoomMember>();
        data.Enter(MakeRoom(owner: 1), MakeMember(1), []);
        var listener = new DefaultMatchRoomMessageListener<MatchRoom, MatchRoomMember>(data);
        MatchRoomMessageListenerRegistration.RegisterHandlers(notifications, listener);
        // The listener's handlers have taken the place of the client's for this message: data
        // grows to 2 members while the client stays at 1.
        Hear(new RoomJoinNotification<MatchRoom> { newlyJoinedMember = MakeMember(2) });
        Assert.Equal((2, 1), (data.RoomMembers.Count, client.RoomMembers.Count));
        Hear(new MatchRoomKickNotification<MatchRoom> { roomId = 7 });
        Assert.Null(data.Room);
    }

    static MatchRoom MakeRoom(int owner) => new() { primaryKey = 7, ownerUid = new SharedUID { id = owner } };

    static MatchRoomMember MakeMember(int id) => new() { uid = new SharedUID { id = id }, primaryKey = id, name = $"{id}" };

    void Hear(object notification) => Assert.True(notifications.Dispatch(notification));
}
