using Velmor.Net.Client.Rooms;
using Velmor.Server.Realtime;

namespace Velmor.Game.Tests.Net;

/// <summary>A real server, and runs that are stepped in turn.</summary>
public abstract class ServedRuns : IDisposable
{
    // Frames follow one another as fast as they can here. With full ones nobody would wait long enough for an answer of the server.
    const double SecondsInWaitingFrame = 0.001;

    readonly RealtimeServer server = new(new RealtimeServerOptions { ApplicationId = NetPlayer.ApplicationId, MasterPort = 0 });
    readonly List<NetPlayer> players = [];

    public void Dispose()
    {
        players.ForEach(player => player.Dispose());
        server.Dispose();
        GC.SuppressFinalize(this);
    }

    protected NetPlayer AddPlayer()
    {
        players.Add(new NetPlayer());
        return players[^1];
    }

    protected void Quit(NetPlayer player)
    {
        players.Remove(player);
        player.Dispose();
    }

    protected void Login(NetPlayer player, Action then) =>
        player.Network.ConnectMasterServer("127.0.0.1", server.MasterPort, _ => then(), null);

    /// <summary>The first one makes the room, all others join it.</summary>
    protected void Enter(NetPlayer player)
    {
        var network = player.Network;
        if (players.Exists(other => other.Network.room is not null)) Login(player, () => network.JoinRandomRoom("guest", null, null));
        else Login(player, () => network.CreateRoom(new RoomProperties(), new RoomMemberProperties { name = "host" }, null, null));
        WaitFor(() => network.selfRoomMember is not null);
    }

    protected void WaitFor(Func<bool> condition) => WaitFor(condition, players);

    protected static void WaitFor(Func<bool> condition, List<NetPlayer> players) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            players.ForEach(player => player.StepFrame(SecondsInWaitingFrame));
            return condition();
        },
        TimeSpan.FromSeconds(30)));
}
