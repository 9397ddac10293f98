using System.Text.Json;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Search;
using Velmor.Net.Client.Strategies;

namespace Velmor.Server.Tests.Realtime;

public class RoomLifeTests : RealtimeFixture
{
    [Fact]
    public void A_room_is_created_found_joined_talked_in_and_left()
    {
        var a = CreateRoom(new RoomProperties { name = "cave", key4 = 14, properties = new() { ["owner"] = "A" } });
        var b = Login();
        var wanted = ConditionBuilder.Builder().Field("memberCount").LessThan(new Field("capacity"))
            .And().Field("key4").In(3.0, 14.0).Build();
        CreateRoom(new RoomProperties { key4 = 5 });

        var room = Assert.Single(Search(b, wanted));
        Assert.Equal(("cave", 1, 4, "A"), (room.name, room.memberCount, room.capacity, room.properties!["owner"]));
        Do((done, failed) => b.JoinRoom(room.MakeJoinArgs(new RoomMemberProperties { name = "guest" }), done, failed));
        WaitFor(() => a.roomSession.room!.memberCount == 2);
        Assert.All([a, b], client => Assert.Equal(
            ["owner", "guest"], client.roomSession.roomClient.SortedRoomMembers.Select(member => member.name)));

        List<string> heard = [];
        a.roomSession.roomClient.RoomRelayNotified += message => heard.Add("a: " + message.messageToRelay);
        b.roomSession.roomClient.RoomRelayNotified += message => heard.Add($"b: {message.messageToRelay} from {message.fromUid}");
        Do((done, failed) => a.roomSession.roomClient.Relay("hello", done, failed));
        WaitFor(() => heard.Count > 0);
        Assert.Equal([$"b: hello from {a.roomSession.uid}"], heard);

        Do((done, failed) => a.roomSession.roomClient.Set(room.roomId, new RoomProperties { state = 2 }, done, failed));
        WaitFor(() => b.roomSession.room!.state == 2);
        Assert.Equal(2, a.roomSession.room!.state);

        var wasOwner = false;
        b.roomSession.roomClient.RoomLeaveNotified += _ => wasOwner = b.roomSession.uid!.Equals(b.roomSession.room!.ownerUid);
        Do((done, failed) => a.LeaveRoom(done, failed));
        WaitFor(() => b.roomSession.room!.memberCount == 1);
        Assert.True(wasOwner);
        Do((done, failed) => b.LeaveRoom(done, failed));
        Assert.Empty(Search(b, wanted));
    }

    [Fact]
    public void The_owner_turns_members_out_and_deletes_the_room()
    {
        var owner = CreateRoom();
        var victim = JoinRoomOf(owner);
        var member = JoinRoomOf(owner);
        var room = owner.roomSession.room!.primaryKey;
        List<string> heard = [];
        victim.roomSession.roomClient.MatchRoomKickNotified += id => heard.Add("kicked " + (id == room));
        owner.roomSession.roomClient.RoomLeaveNotified += gone => heard.Add("left " + gone.uid!.Equals(victim.roomSession.uid));

        Do((done, failed) => owner.roomSession.roomClient.Kick(victim.roomSession.uid!, done, failed));
        WaitFor(() => heard.Count == 2 && member.roomSession.room!.memberCount == 2);
        Assert.Equal(["kicked True", "left True"], heard.Order());
        Assert.Null(victim.roomSession.room);

        member.roomSession.roomClient.RoomDeleted += _ => heard.Add("deleted");
        owner.roomSession.roomClient.RoomDeleted += _ => heard.Add("deleted");
        Do((done, failed) => owner.roomSession.roomClient.Delete(room, () => done(), failed));
        Assert.Contains("deleted", heard);
        WaitFor(() => heard.Count == 4);
        Assert.Null(owner.roomSession.room);
    }

    [Fact]
    public void Creating_a_room_leaves_the_last_one()
    {
        var client = CreateRoom(new RoomProperties { name = "first" });
        Do((done, failed) => client.CreateRoom(new RoomProperties { name = "second" }, new RoomMemberProperties(), done, failed));
        Assert.Equal(["second"], Search(client).Select(room => room.name));
    }

    [Fact]
    public void Joining_on_another_server_ends_the_connection_to_the_last()
    {
        var wanderer = CreateRoom();
        var left = JoinRoomOf(wanderer);
        var heardClose = false;
        wanderer.roomSession.Closed += _ => heardClose = true;

        using var firstServer = Server;
        Server = Start();
        var other = CreateRoom();

        // From within an answer of the first server, whose end is then not to be taken for that of the second.
        Do((done, failed) => wanderer.LeaveRoom(() => wanderer.JoinRoom(JoinArgs(other), done, failed), failed));
        WaitFor(() => left.roomSession.room!.memberCount == 1);
        Assert.Equal(2, wanderer.roomSession.room!.memberCount);
        Assert.False(heardClose);
    }

    [Fact]
    public void A_room_that_ended_with_its_server_leaves_its_key_to_no_other()
    {
        var lost = CreateRoom().roomSession.room!.primaryKey;
        Server.Dispose();
        Server = Start();
        Assert.NotEqual(lost, CreateRoom().roomSession.room!.primaryKey);
    }

    [Fact]
    public void A_silent_client_leaves_its_room()
    {
        using var firstServer = Server;
        Server = Start(options => options with { SilenceLimit = TimeSpan.FromSeconds(3) });
        Freeze(CreateRoom());
        var watcher = Login();
        WaitFor(() => Search(watcher).Count == 0);
    }

    [Fact]
    public void Pages_of_a_search_miss_no_room()
    {
        for (var i = 0; i < 5; i++) CreateRoom(new RoomProperties { name = "room " + i, key1 = i / 2 });
        var client = Login();
        List<string?> names = [];
        for (var offset = 0; offset < 6; offset += 2)
        {
            Do((done, failed) => client.SearchRoom(
                ConditionBuilder.Builder().Field("name").StartsWith("room").Build(),
                new Order { fieldName = "key1", orderType = OrderType.Descending },
                2,
                offset,
                rooms =>
                {
                    names.AddRange(rooms.Select(room => room.name));
                    done();
                },
                failed));
        }
        Assert.Equal(["room 4", "room 2", "room 3", "room 0", "room 1"], names);
        long count = 0;
        var joinable = Joinable.MakeConditionForJoinableMatchRoom();
        client.masterSession.nodeClient.GetNodeRoomCount(joinable, found => count = found, null);
        WaitFor(() => count == 5);
    }

    [Theory]
    [InlineData("a * c", "abc abbc ac abcc")]
    [InlineData("a ? c", "abc")]
    [InlineData("* bc *", "abc abbc abcc bc")]
    [InlineData("? * ? ? c", "abbc abcc")]
    public void A_pattern_finds_the_names_that_match_it_as_a_whole(string pattern, string found)
    {
        foreach (var name in "abc abbc ac abcc bc".Split(' ')) CreateRoom(new RoomProperties { name = name });
        var tokens = pattern.Split(' ').Select(token => token switch
        {
            "*" => TextFilterType.MULTIPLE_CHARACTERS_WILDCARD,
            "?" => TextFilterType.SINGLE_CHARACTER_WILDCARD,
            _ => (object)token,
        });
        var rooms = Search(Login(), ConditionBuilder.Builder().Field("name").Like(tokens).Build());
        Assert.Equal(found.Split(' '), rooms.Select(room => room.name));
    }

    [Fact]
    public void Members_talk_over_reliable_udp_as_well()
    {
        using var firstServer = Server;
        Server = Start(options => options with { RoomServerCount = 0, HasUdpRoomServer = true });
        var owner = CreateRoom();
        var member = Login();
        Do((done, failed) => member.JoinRandomRoom(new RoomMemberProperties(), done, failed));
        Assert.Equal("UDP", member.roomSession.protocol);

        var heard = new List<object?>();
        owner.roomSession.roomClient.RoomRelayNotified += message => heard.Add(message.messageToRelay);
        for (var i = 0; i < 50; i++) member.roomSession.roomClient.Relay(i, null, null);
        WaitFor(() => heard.Count == 50);
        Assert.Equal(Enumerable.Range(0, 50), heard.Cast<int>());
        member.roomSession.Disconnect();
        WaitFor(() => owner.roomSession.room!.memberCount == 1);
    }

    [Fact]
    public void Sample_rooms_can_be_entered_and_left_and_stay()
    {
        using var firstServer = Server;
        Server = Start(options => options with { HasSampleRooms = true });
        var client = Login();
        var rooms = Search(client);
        Assert.All(rooms, room =>
        {
            var owner = JsonDocument.Parse((string)room.properties!["room_owner"]!).RootElement;
            var seats = JsonDocument.Parse((string)room.properties["current_member"]!).RootElement.GetProperty("members");
            Assert.Equal(owner.GetProperty("user_id").GetInt64(), seats[0].GetProperty("user_id").GetInt64());
            Assert.Equal(4, seats.GetArrayLength());
        });

        Do((done, failed) => client.JoinRoom(rooms[0].MakeJoinArgs(new RoomMemberProperties()), done, failed));
        Assert.Equal(2, client.roomSession.room!.memberCount);
        Do((done, failed) => client.LeaveRoom(done, failed));
        Assert.Equal(rooms.Select(room => room.id), Search(client).Select(room => room.id));
    }

    [Fact]
    public void One_server_can_do_it_all_and_keeps_passwords_to_itself()
    {
        var client = new SingleServerNetworkStrategy { roomSession = { applicationId = ApplicationId } };
        var guess = ConditionBuilder.Builder().Field("password").StartsWith("s").Build();
        List<RoomInfo>? all = null;
        List<RoomInfo>? guessed = null;
        client.ConnectMasterServer("127.0.0.1", Server.RoomPort, Create, null);
        WaitFor(() =>
        {
            client.Process();
            return guessed != null;
        });
        Assert.Equal(("only", true, Server.RoomPort), (Assert.Single(all!).name, all![0].isPasswordProtected, all[0].port));
        Assert.Empty(guessed!);
        client.Destroy();

        void Create() => client.CreateRoom(new() { name = "only", password = "sesame" }, new(), Search, null);

        void Search()
        {
            client.SearchRoom(null, null, 10, 0, rooms => all = rooms, null);
            client.SearchRoom(guess, null, 10, 0, rooms => guessed = rooms, null);
        }
    }
}
