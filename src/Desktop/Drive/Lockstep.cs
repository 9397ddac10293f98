using System.Diagnostics;
using Velmor.Engine;
using Velmor.Game.Net;
using Velmor.Net.Client.Sessions;
using Velmor.Server;

namespace Velmor.Desktop.Drive;

/// <summary>
/// Holds a frame back while something is on its way between a client and the services. A run without a window counts its time in
/// frames; so an answer takes it no longer on a busy machine than on an idle one, and none of its time-outs runs out by chance.
/// </summary>
sealed class Lockstep(Services services)
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    internal void AwaitTraffic(Client client) => WaitWhile(client, IsUnderWay);

    /// <summary>Waits until the client knows that the services have ended, so that it asks nothing more of them on a dead link.</summary>
    internal static void AwaitEnd(Client client) => WaitWhile(client, static _ =>
        QuorlNetwork.isInitialized
        && (QuorlNetwork.instance.masterSession.IsConnected || QuorlNetwork.instance.roomSession.IsConnected));

    static void WaitWhile(Client client, Func<World, bool> holds) => client.Ask(world =>
    {
        var start = Stopwatch.GetTimestamp();
        while (holds(world) && Stopwatch.GetElapsedTime(start) < Patience) Thread.Sleep(1);
        return true;
    });

    bool IsUnderWay(World world) =>
        world.GetOrNull<HttpService>() is { IsBusy: true }
        || (QuorlNetwork.isInitialized && IsUnderWay(QuorlNetwork.instance));

    bool IsUnderWay(QuorlNetwork network) => IsUnderWay(network.masterSession) || IsUnderWay(network.roomSession);

    bool IsUnderWay(AbstractSession session) =>
        session.messageChannel?.SocketChannel is { } socket
        && (socket.IsConnecting || (socket.IsOpen && services.Realtime.TrafficWith(socket, Patience)?.Matches(socket.Traffic) != true));
}
