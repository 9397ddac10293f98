using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Client.Nodes;
using Velmor.Net.Client.Replicas;
using Velmor.Net.Client.Replicas.Messages;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Search;
using Velmor.Net.Client.Strategies;

namespace Velmor.Server.Tests.Realtime;

/// <summary>The requests that are the same for all kinds of models, and what a client may do with which kind.</summary>
public class ModelRequestTests : RealtimeFixture
{
    static readonly ICondition IsHigh = ConditionBuilder.Builder().Field("key1").GreaterThan(5).Build();

    [Fact]
    public void Of_all_rooms_that_meet_a_condition_only_the_own_is_changed_and_deleted()
    {
        var owner = CreateRoom(new RoomProperties { key1 = 9, password = "sesame" });
        var other = CreateRoom(new RoomProperties { key1 = 9 });
        var room = owner.roomSession.room!.primaryKey;
        var rooms = other.roomSession.roomClient;
        Assert.Equal("*", Ask<CustomizableMatchRoom?>((answer, failed) => rooms.Get(room, answer, failed))!.password);
        Assert.Null(Ask<CustomizableMatchRoom?>((answer, failed) => rooms.Get(999, answer, failed)));

        var change = new SetByMessage<CustomizableMatchRoom> { filter = IsHigh, properties = { ["key1"] = 3.0 } };
        Assert.Single(Ask<List<CustomizableMatchRoom>>((answer, failed) => rooms.SetBy(change, answer, failed)));
        Assert.Empty(Ask<List<CustomizableMatchRoom>>((answer, failed) => rooms.SetBy(change, answer, failed)));
        Assert.Equal((9, 3), (owner.roomSession.room.key1, rooms.Room!.key1));

        var removal = new DeleteByMessage<CustomizableMatchRoom> { condition = IsHigh };
        Assert.Empty(Ask<List<long>>((answer, failed) => rooms.DeleteBy(removal, answer, failed)));
        Assert.Equal([room], Ask<List<long>>((answer, failed) => owner.roomSession.roomClient.DeleteBy(removal, answer, failed)));
        Assert.Null(owner.roomSession.room);
        Assert.Equal(3, Assert.Single(Search(other)).key1);
    }

    [Fact]
    public void A_room_that_its_owner_has_not_joined_is_his_until_he_goes()
    {
        var owner = CreateRoom();
        Do((done, failed) => owner.LeaveRoom(done, failed));
        var rooms = owner.roomSession.roomClient;
        var plan = new CreateMessage<CustomizableMatchRoom> { properties = { ["capacity"] = 4, ["isJoinable"] = true } };
        var room = Ask<CustomizableMatchRoom>((answer, failed) => rooms.Create(plan, answer, failed)).primaryKey;
        Assert.Null(rooms.Room);
        Assert.Equal(5007, Refusal((done, failed) => rooms.Create(new(), new(), done, failed)));
        Do((done, failed) => rooms.Set(room, new RoomProperties { name = "empty" }, done, failed));

        var guest = Login();
        var found = Assert.Single(Search(guest));
        Assert.Equal(("empty", 0), (found.name, found.memberCount));
        Do((done, failed) => guest.JoinRoom(found.MakeJoinArgs(new()), done, failed));
        Assert.Equal(owner.roomSession.uid, guest.roomSession.room!.ownerUid);

        owner.roomSession.Disconnect();
        WaitFor(() => guest.roomSession.uid!.Equals(guest.roomSession.room.ownerUid));
        Do((done, failed) => guest.LeaveRoom(done, failed));
        Assert.Empty(Search(guest));
    }

    [Fact]
    public void Members_find_all_replicas_of_their_room_and_change_their_own()
    {
        var owner = CreateRoom();
        var member = JoinRoomOf(owner);
        foreach (var type in new[] { 1, 1, 2 }) Create(owner, type);
        var foreign = Create(member, 1);
        var replicas = owner.roomSession.replicaClient;
        WaitFor(() => replicas.ReplicaById.Count == 4 && member.roomSession.replicaClient.ReplicaById.Count == 4);

        var isFirst = ConditionBuilder.Builder().Field("objectType").EqualTo(1).Build();
        Assert.Equal(3, Ask<long>((answer, failed) => replicas.GetCount(isFirst, answer, failed)));
        var page = new SearchMessage<Replica> { condition = isFirst, limit = 2, offset = 1 };
        Assert.Equal(2, Ask<List<Replica>>((answer, failed) => replicas.Search(page, answer, failed)).Count);
        Assert.Equal(member.roomSession.uid, Ask<Replica?>((answer, failed) => replicas.Get(foreign, answer, failed))!.ownerUid);

        var news = new Dictionary<int, object?> { [300] = "x" };
        var change = new SetByMessage<Replica> { filter = isFirst, properties = { ["properties"] = news } };
        Assert.Equal(2, Ask<List<Replica>>((answer, failed) => replicas.SetBy(change, answer, failed)).Count);
        WaitFor(() => member.roomSession.replicaClient.ReplicaById.Values.Count(replica => replica.properties.ContainsKey(300)) == 2);
        change.properties.Add("objectType", 5);
        Assert.Equal(6003, Refusal((done, failed) => replicas.SetBy(change, _ => done(), failed)));

        var removal = new DeleteByMessage<Replica> { condition = isFirst };
        Assert.Equal(2, Ask<List<long>>((answer, failed) => replicas.DeleteBy(removal, answer, failed)).Count);
        WaitFor(() => member.roomSession.replicaClient.ReplicaById.Count == 2);
        Assert.Contains(foreign, replicas.ReplicaById.Keys);
    }

    [Fact]
    public void Players_read_the_lists_of_the_master_server_and_change_nothing()
    {
        var room = CreateRoom(new RoomProperties { name = "cave" }).roomSession.room!.primaryKey;
        var session = Login().masterSession;
        var plain = new DefaultMatchNodeClient(session.requestDispatcher);
        var node = Assert.Single(Ask<List<MatchServerNode>>((answer, failed) => plain.Search(new() { limit = 5 }, answer, failed)));
        Assert.Equal(Server.RoomPort, node.port);
        Assert.Equal(node.uid, Ask<MatchServerNode?>((answer, failed) => plain.Get(node.primaryKey, answer, failed))!.uid);
        var found = Ask<GetResponse<MatchServerNodeRoom>>(
            (answer, failed) => plain.GetNodeRoom(new() { primaryKey = room }, answer, failed));
        Assert.Equal(("cave", node.uid), (found.model!.name, found.model.nodeUid));

        var nodes = session.nodeClient;
        Assert.Equal(2, Refusal((done, failed) => nodes.Create(new() { properties = { ["host"] = "elsewhere" } }, _ => done(), failed)));
        Assert.Equal(2, Refusal((done, failed) => nodes.CreateNodeRoom(new(), _ => done(), failed)));
        Assert.Equal(2, Refusal((done, failed) => nodes.SetNodeRoom(new() { primaryKey = room }, _ => done(), failed)));
        Assert.Equal(2, Refusal((done, failed) => nodes.SetByNodeRoom(new(), _ => done(), failed)));
        Assert.Equal(2, Refusal((done, failed) => nodes.DeleteNodeRoom(new() { primaryKey = room }, _ => done(), failed)));
        Assert.Equal(2, Refusal((done, failed) => nodes.DeleteByNodeRoom(new(), _ => done(), failed)));
    }

    [Fact]
    public void Accounts_and_sessions_of_other_services_are_refused_as_such()
    {
        using var stranger = new RawClient(Server.RoomPort);
        Assert.Equal(1014, Assert.IsType<RegisterFailedResponse>(stranger.Ask(new RegisterMessage())).errorCode);
        Assert.Equal(1016, Assert.IsType<SessionChallengeFailedResponse>(stranger.Ask(new SessionChallengeMessage())).errorCode);
        Assert.Equal(1016, Assert.IsType<RestoreSessionFailedResponse>(stranger.Ask(new RestoreSessionMessage())).errorCode);
    }

    long Create(ScalableNetworkStrategy client, int objectType)
    {
        var message = new ReplicaCreateMessage<Replica> { objectType = objectType, roomId = client.roomSession.room!.primaryKey };
        return Ask<Replica>((answer, failed) => client.roomSession.replicaClient.Create(message, answer, failed)).primaryKey;
    }
}
