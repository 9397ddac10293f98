/*
 * Checks the network front end with two players on a real server. Each step that needs the server
 * sends its request with a callback and then uses WaitFor, which steps both players until the
 * answer has come. The tests cover meeting in a room, separate logs for each run, and replacing
 * the front end after its end.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Rooms.Messages;

namespace Velmor.Game.Tests.Net;

public sealed class QuorlNetworkTests : ServedRuns
{
    readonly NetPlayer a;
    readonly NetPlayer b;

    public QuorlNetworkTests()
    {
        a = AddPlayer();
        b = AddPlayer();
    }

    [Fact]
    public void Two_runs_meet_in_a_room_and_hear_each_other_late_in_the_frame()
    {
        var heard = new List<string>();
        Login(a, () => a.Network.CreateRoom(new RoomProperties(), new RoomMemberProperties(), _ => heard.Add("created " + a.Phase), null));
        // The room must exist before b asks for a random one.
        WaitFor(() => heard.Count == 1);
        Login(b, () => b.Network.JoinRandomRoom(new RoomMemberProperties(), _ => heard.Add("joined " + b.Phase), null));
        WaitFor(() => heard.Count == 2);
        Assert.Equal(["created late", "joined late"], heard);
        Assert.Equal((true, false), (a.Network.isRoomOwner, b.Network.isRoomOwner));

        object? received = null;
        b.Network.roomSession.roomClient.RoomRelayNotified += message => received = message.messageToRelay;
        // Engine structs must survive the way through the server with equal values.
        List<object> values =
            [new Vector3(1, 2, 3), new Color32(1, 2, 200), new RectInt(1, 2, 3, 4), new Bounds(Vector3.Zero, Vector3.One)];
        var statistics = new StatMessageChannelListener();
        // Added just before the relay is sent, so that the count of 1 stands for this message
        // alone. Its key names Object[] because the list is sent as an array.
        a.Network.roomSession.messageChannel!.AddListener(statistics);
        var relay = new RoomRelayMessage { roomId = a.Network.room!.primaryKey, messageToRelay = values.ToArray() };
        a.Network.SendRoomRelay(relay, null, null);
        WaitFor(() => received != null);
        Assert.Equal(values, received);
        Assert.Equal(1, statistics.MessageStatisticsMap["Relay Object[]"].sentCount);
    }

    [Fact]
    public void Each_run_has_its_own_log()
    {
        var isConnected = false;
        Login(a, () => isConnected = true);
        WaitFor(() => isConnected);
        Assert.Contains(a.Logged, line => line.StartsWith("Quorl: INFO MasterSession Connection established."));
        Assert.DoesNotContain(b.Logged, line => line.StartsWith("Quorl: "));
    }

    [Fact]
    public void After_its_end_the_front_end_is_made_anew()
    {
        // The static members below answer for the current run, so the scope must last to the end
        // of the test.
        using var scope = a.MakeCurrent();
        a.Network.Destroy();
        Assert.False(QuorlNetwork.isInitialized);
        var next = QuorlNetwork.instance;
        // A frame passes before the second look, to show that the end of the old front end does
        // not take the new one with it.
        a.StepFrame();
        Assert.NotSame(a.Network, next);
        Assert.Same(next, QuorlNetwork.instance);
    }
}
