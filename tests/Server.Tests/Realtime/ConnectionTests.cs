using System.Net;
using System.Net.Sockets;
using Velmor.Net.Client.Core;
using Velmor.Net.Client.Login;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;
using Velmor.Net.Client.Strategies;
using Velmor.Net.Serialization;
using Velmor.Server.Realtime;

namespace Velmor.Server.Tests.Realtime;

public class ConnectionTests : RealtimeFixture
{
    [Fact]
    public void Another_application_is_not_let_in()
    {
        var client = MakeClient(applicationId: "another");
        List<string> heard = [];
        client.masterSession.Connected += _ => heard.Add("connected");
        client.masterSession.ConnectFailed += _ => heard.Add("failed");
        Assert.Equal(1007, Refusal((done, failed) => client.ConnectMasterServer("127.0.0.1", Server.MasterPort, done, failed)));

        // With the right id it is, on the connection that still stands.
        client.masterSession.applicationId = ApplicationId;
        Do((done, failed) => client.ConnectMasterServer("127.0.0.1", Server.MasterPort, done, failed));
        Assert.Equal(["failed", "connected"], heard);
    }

    [Fact]
    public void Another_version_is_not_let_in()
    {
        var credentials = ApplicationIdCredentials.Create(ApplicationId, [1, 2, 3]);
        credentials.version++;
        using var client = new RawClient(Server.MasterPort);
        client.Send(new LoginMessage { requestId = 9, credentials = credentials });
        var failure = Assert.IsType<LoginFailedResponse>(client.Receive());
        Assert.Equal((1006, 9), (failure.errorCode, failure.requestId));
    }

    [Theory]
    [InlineData("::", "127.0.0.1")]
    [InlineData("::", "::1")]
    [InlineData("127.0.0.1", "localhost")] // On many machines the name means ::1 first.
    public void A_server_is_found_at_any_of_its_hosts_addresses(string address, string host)
    {
        using var open = Start(options => options with { Address = address });
        var client = MakeClient();
        Do((done, failed) => client.ConnectMasterServer(host, open.MasterPort, done, failed));
        Do((done, failed) => client.CreateRoom(new RoomProperties(), new RoomMemberProperties(), done, failed));
        Assert.Equal(host, client.roomSession.host);
    }

    [Fact]
    public void Behind_a_router_the_rooms_are_found_at_its_address()
    {
        using var open = Start(options => options with { Address = "::" });
        using var router = new TcpListener(IPAddress.IPv6Loopback, 0);
        router.Start();
        _ = PassOn();
        var client = MakeClient();
        Do((done, failed) => client.ConnectMasterServer("::1", ((IPEndPoint)router.LocalEndpoint).Port, done, failed));
        Do((done, failed) => client.CreateRoom(new RoomProperties(), new RoomMemberProperties(), done, failed));
        Assert.Equal("::1", client.roomSession.host);

        async Task PassOn()
        {
            using var outer = await router.AcceptTcpClientAsync();
            using var inner = new TcpClient("127.0.0.1", open.MasterPort);
            await Task.WhenAny(outer.GetStream().CopyToAsync(inner.GetStream()), inner.GetStream().CopyToAsync(outer.GetStream()));
        }
    }

    [Fact]
    public void A_second_server_does_not_start_at_a_port_that_is_taken() =>
        Assert.Throws<SocketException>(() => Start(options => options with { MasterPort = Server.MasterPort }));

    [Fact]
    public void Nothing_is_granted_before_the_login()
    {
        using var client = new RawClient(Server.RoomPort);
        client.Send(new SyncTimeMessage { requestId = 5 });
        Assert.Equal(2, Assert.IsType<DefaultFailureMessage>(client.Receive()).errorCode);
    }

    [Fact]
    public void What_nobody_can_read_in_a_strangers_room_hides_no_other_and_keeps_nobody_out()
    {
        using var stranger = new RawClient(Server.RoomPort);
        stranger.LogIn(ApplicationId);

        // A map with the same key twice, and an object of class 7, which nobody knows.
        stranger.Send(MakeRoom(new RawValue(Convert.FromHexString("D4130082A16105A16105"))));
        Assert.Equal(7, Assert.IsType<CreateFailedResponse<CustomizableMatchRoom>>(stranger.Receive()).errorCode);
        stranger.Send(MakeRoom(new Dictionary<string, object?> { ["x"] = new RawValue(Convert.FromHexString("D60F0000000790")) }));
        Assert.IsType<RoomCreateResponse<CustomizableMatchRoom>>(stranger.Receive());

        CreateRoom(new RoomProperties { name = "plain" });
        var client = Login();
        var rooms = Search(client);
        Assert.Equal([null, "plain"], rooms.Select(room => room.name));
        Assert.Empty(rooms[0].properties!);
        Do((done, failed) => client.JoinRoom(rooms[0].MakeJoinArgs(new RoomMemberProperties()), done, failed));

        static RoomCreateMessage<CustomizableMatchRoom> MakeRoom(object properties) =>
            new() { requestId = 2, properties = { ["properties"] = properties, ["capacity"] = 4, ["isJoinable"] = true } };
    }

    [Fact]
    public void Two_connects_at_once_share_the_connection()
    {
        var client = MakeClient();
        var connected = 0;
        client.ConnectMasterServer("127.0.0.1", Server.MasterPort, () => connected++, null);
        client.ConnectMasterServer("127.0.0.1", Server.MasterPort, () => connected++, null);
        WaitFor(() => connected == 2);
    }

    [Fact]
    public void Whoever_hears_that_a_connection_failed_or_ended_may_connect_at_once()
    {
        var client = MakeClient(applicationId: "another").masterSession;
        Do((done, failed) => Connect(null, _ =>
        {
            client.applicationId = ApplicationId;
            Connect(done, failed);
        }));

        var isBack = false;
        client.Closed += _ => Connect(() => isBack = true, null);
        client.Disconnect();
        WaitFor(() => isBack);

        void Connect(Action? done, Action<Exception>? failed) => client.Connect("127.0.0.1", Server.MasterPort, "TCP", done, failed, 5000);
    }

    [Fact]
    public void Disconnecting_ends_a_connect_that_is_under_way_and_stops_requests()
    {
        var client = MakeClient();
        Assert.Equal(11, Refusal((done, failed) =>
        {
            client.ConnectMasterServer("127.0.0.1", Server.MasterPort, done, failed);
            client.masterSession.Disconnect();
        }));
        Do((done, failed) => client.ConnectMasterServer("127.0.0.1", Server.MasterPort, done, failed));

        var isClosed = false;
        client.masterSession.Closed += _ => isClosed = true;
        client.masterSession.Disconnect();
        Assert.Equal(11, Refusal((done, failed) => client.SearchRoom(null, null, 1, 0, _ => done(), failed)));
        WaitFor(() => isClosed);
    }

    [Fact]
    public void The_master_servers_dropping_idle_connections_goes_unnoticed()
    {
        var client = Login();
        client.masterSession.Closed += _ => Assert.Fail("closed");
        Server.DropMasterClients();
        WaitFor(() => !client.masterSession.IsConnected);
        Assert.Empty(Search(client));
    }

    [Fact]
    public void A_master_server_that_is_gone_fails_the_search_and_one_that_is_back_answers_it()
    {
        var client = Login();
        var port = Server.MasterPort;
        Server.Dispose();
        WaitFor(() => !client.masterSession.IsConnected);
        Assert.Equal(11, Refusal((done, failed) => client.SearchRoom(null, null, 1, 0, _ => done(), failed)));

        Server = Start(options => options with { MasterPort = port });
        Assert.Empty(Search(client));
    }

    [Fact]
    public void A_lost_room_server_closes_the_room_after_telling_so()
    {
        var client = CreateRoom();
        var uid = client.roomSession.uid;
        var wasInRoom = false;
        client.roomSession.Closed += _ => wasInRoom = client.roomSession.room != null;
        Server.HoldBack(uid!, true);
        Exception? failure = null;
        client.roomSession.roomClient.Relay("x", null, cause => failure = cause);
        Server.DropRoomClients();
        WaitFor(() => failure != null && client.roomSession.room == null);
        Assert.Equal(11, ((ErrorCodeException)failure!).errorCode);
        Assert.True(wasInRoom);
        Assert.Equal(uid, client.roomSession.uid);
    }

    [Fact]
    public void The_servers_clock_is_known_within_the_time_of_a_round_trip()
    {
        using var firstServer = Server;
        Server = Start(options => options with { Time = new FastClock() });
        Server.SetDelay(TimeSpan.FromMilliseconds(20));
        var clock = CreateRoom().roomSession.syncTimeClient;
        WaitFor(() => clock.Offset != 0);
        Assert.InRange(clock.RTT, 40, int.MaxValue);
        Assert.InRange(clock.Offset, 1_000_000 - clock.RTT, 1_000_000 + clock.RTT);
    }

    sealed class FastClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UtcNow.AddMilliseconds(1_000_000);
    }
}
