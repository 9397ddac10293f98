using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Net.Client.Rooms;
using Velmor.Server.Realtime;

namespace Velmor.Game.Tests.Net;

public sealed class QuorlNetworkTests : IDisposable
{
    const string ApplicationId = "game";

    readonly RealtimeServer server = new(new RealtimeServerOptions { ApplicationId = ApplicationId, MasterPort = 0 });
    readonly Player a = new();
    readonly Player b = new();

    [Fact]
    public void Two_runs_meet_in_a_room_and_hear_each_other_late_in_the_frame()
    {
        var heard = new List<string>();
        Login(a, () => a.Network.CreateRoom(new RoomProperties(), new RoomMemberProperties(), () => heard.Add("created " + a.Phase), null));
        WaitFor(() => heard.Count == 1);
        Login(b, () => b.Network.JoinRandomRoom(new RoomMemberProperties(), () => heard.Add("joined " + b.Phase), null));
        WaitFor(() => heard.Count == 2);
        Assert.Equal(["created late", "joined late"], heard);
        Assert.Equal((true, false), (a.Network.isRoomOwner, b.Network.isRoomOwner));

        object? received = null;
        b.Network.roomSession.roomClient.RoomRelayNotified += message => received = message.messageToRelay;
        a.Network.SendRoomRelay(new[] { new Vector3(1, 2, 3) }, null, null);
        WaitFor(() => received != null);
        Assert.Equal(new Vector3(1, 2, 3), Assert.Single(Assert.IsType<List<object>>(received)));
    }

    public void Dispose()
    {
        a.Dispose();
        b.Dispose();
        server.Dispose();
    }

    void Login(Player player, Action then) => player.Network.ConnectMasterServer("127.0.0.1", server.MasterPort, then, null);

    void WaitFor(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            a.StepFrame();
            b.StepFrame();
            return condition();
        },
        TimeSpan.FromSeconds(10)));

    sealed class Player : IDisposable
    {
        readonly Run run = new();
        readonly World world = new(new FrameTime());

        public Player()
        {
            using var scope = run.MakeCurrent();
            run.Put(world);
            world.Join(FramePhase.Animation, () => Phase = "late");
            world.Join(FramePhase.Late, () => Phase = "outside");
            Network = QuorlNetwork.instance;
            Network.applicationId = ApplicationId;
        }

        public QuorlNetwork Network { get; }

        public string Phase { get; private set; } = "outside";

        public void StepFrame()
        {
            using var scope = run.MakeCurrent();
            world.StepFrame(draw: false);
        }

        public void Dispose() => run.Dispose();
    }
}
