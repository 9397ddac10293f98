using Velmor.Net.Client.Core;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Strategies;

namespace Velmor.Server.Tests.Realtime;

public class RefusalTests : RealtimeFixture
{
    static readonly SharedUID Stranger = new() { id = 999 };
    static readonly Dictionary<string, object?> Bulky = new() { ["x"] = new int[3000] };

    /// <summary>The error code, and the request that gets it from a member of a room, unless it says owner.</summary>
    public static TheoryData<int, string, Request> Requests => new()
    {
        { 5007, "member", (client, room, done, failed) => client.roomClient.Join(room, null, new(), done, failed) },
        { 5007, "member", (client, room, done, failed) => client.roomClient.Create(new(), new(), done, failed) },
        { 5004, "member", (client, room, done, failed) => client.roomClient.Join(999, null, new(), done, failed) },
        { 5004, "member", (client, room, done, failed) => client.roomClient.Leave(999, done, failed) },
        { 5002, "member", (client, room, done, failed) => client.roomClient.Set(room, new(), done, failed) },
        { 5002, "member", (client, room, done, failed) => client.roomClient.Delete(room, done, failed) },
        { 10, "owner", (client, room, done, failed) => client.roomClient.Delete(999, done, failed) },
        { 5005, "member", (client, room, done, failed) => client.roomClient.DirectRelay(Stranger, "x", done, failed) },
        { 5002, "member", (client, room, done, failed) => client.roomClient.Kick(Stranger, done, failed) },
        { 5005, "owner", (client, room, done, failed) => client.roomClient.Kick(Stranger, done, failed) },
        { 7000, "owner", (client, room, done, failed) => client.roomClient.Kick(client.uid!, done, failed) },
        { 5006, "member", (client, room, done, failed) => client.roomClient.SetMember(999, new(), done, failed) },
        { 5004, "member", (client, room, done, failed) => client.roomClient.GetMembers(999, _ => done(), failed) },
        { 6001, "member", (client, room, done, failed) => client.replicaClient.Create(new() { roomId = 999 }, _ => done(), failed) },
        { 6002, "member", (client, room, done, failed) => client.replicaClient.Create(OwnerOnly(room), _ => done(), failed) },
        { 6000, "member", (client, room, done, failed) => client.replicaClient.Set(new() { primaryKey = 999 }, done, failed) },
        { 7, "owner", (client, room, done, failed) => client.roomClient.Set(room, Misshapen(), done, failed) },
        { 7, "owner", (client, room, done, failed) => client.roomClient.Set(room, new() { name = new('n', 600) }, done, failed) },
        { 7, "owner", (client, room, done, failed) => client.roomClient.Set(room, new() { properties = Bulky }, done, failed) },
        { 5000, "member", (client, room, done, failed) => client.roomClient.Relay(new byte[300_000], done, failed) },
    };

    public delegate void Request(Velmor.Net.Client.Sessions.RoomSession client, long room, Action done, Action<Exception> failed);

    [Theory]
    [MemberData(nameof(Requests))]
    public void A_request_is_refused_with_its_code(int code, string who, Request request)
    {
        var owner = CreateRoom();
        var client = who == "owner" ? owner : JoinRoomOf(owner);
        var room = owner.roomSession.room!.primaryKey;
        Assert.Equal(code, Refusal((done, failed) => request(client.roomSession, room, done, failed)));
    }

    public static TheoryData<int, RoomProperties> ClosedRooms => new()
    {
        { 5009, new RoomProperties { isJoinable = false } },
        { 5008, new RoomProperties { password = "sesame" } },
        { 5003, new RoomProperties { capacity = 1 } },
    };

    [Theory]
    [MemberData(nameof(ClosedRooms))]
    public void A_closed_room_says_why(int code, RoomProperties properties)
    {
        var room = JoinArgs(CreateRoom(properties));
        var client = Login();
        Assert.Equal(code, Refusal((done, failed) => client.JoinRoom(room, done, failed)));
        Assert.Null(client.roomSession.room);
    }

    [Theory]
    [MemberData(nameof(ClosedRooms))]
    public void Only_members_see_who_is_in_a_locked_room(int code, RoomProperties properties)
    {
        var owner = CreateRoom(properties).roomSession;
        var outsider = CreateRoom().roomSession;
        Do(ListAs(owner));
        if (code == (int)RoomErrorCode.RoomFullOfMembers) Do(ListAs(outsider));
        else Assert.Equal(5001, Refusal(ListAs(outsider)));

        Action<Action, Action<Exception>> ListAs(Velmor.Net.Client.Sessions.RoomSession client) =>
            (done, failed) => client.roomClient.GetMembers(owner.room!.primaryKey, _ => done(), failed);
    }

    [Fact]
    public void Outside_a_room_there_is_nobody_to_talk_to()
    {
        var client = Login();
        Assert.Equal(5001, Refusal((done, failed) => client.roomSession.roomClient.Relay("x", done, failed)));
        Assert.Equal(5010, Refusal((done, failed) => client.JoinRandomRoom(new RoomMemberProperties(), done, failed)));
        Do((done, failed) => client.LeaveRoom(done, failed));
    }

    [Fact]
    public void Without_a_room_server_there_are_no_rooms()
    {
        using var firstServer = Server;
        Server = Start(options => options with { RoomServerCount = 0 });
        var client = Login();
        Assert.Equal(4000, Refusal((done, failed) => client.CreateRoom(new RoomProperties(), new RoomMemberProperties(), done, failed)));
    }

    static ReplicaCreateMessage<Replica> OwnerOnly(long room) => new() { roomId = room, properties = { [0] = 8 | 1 } };

    static RoomProperties Misshapen()
    {
        var properties = new RoomProperties();
        properties.ToDictionary()["properties"] = "no map";
        return properties;
    }
}
