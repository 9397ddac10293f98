/*
 * Measures the delay of relayed messages with server and clients in one process. Run fills the
 * rooms one by one, splits the members among a few threads and merges the delays that each thread
 * returns. Connecting is finished before the clock for processor time starts. Each Move carries
 * the sender's Stopwatch timestamp, which the receiver can subtract only because both read the
 * same machine's clock.
 */
using System.Diagnostics;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Strategies;
using Velmor.Server.Realtime;

namespace Velmor.Net.Bench;

/// <summary>
/// Rooms of four, each member relaying thirty messages a second: how long one takes from member to member. The clients share the
/// machine with the server, so their work counts too.
/// </summary>
static class RelayBench
{
    const int MembersPerRoom = 4;
    const int ClientThreads = 3;

    static readonly TimeSpan Frame = TimeSpan.FromSeconds(1.0 / 30);
    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(5);
    static readonly TimeSpan Duration = TimeSpan.FromSeconds(10);

    public static void Run(int rooms, int roomServers)
    {
        using var server = new RealtimeServer(new RealtimeServerOptions
        {
            MasterPort = 0,
            RoomServerCount = roomServers,
            SilenceLimit = TimeSpan.FromMinutes(5),
        });
        // ToList connects everyone here, before the measurement. Await processes only the client
        // that is connecting, so finished rooms stand still meanwhile.
        var members = Enumerable.Range(0, rooms).SelectMany(_ => FillRoom(server.MasterPort)).ToList();
        var busyBefore = Environment.CpuUsage.TotalTime;
        // Rounds the share up so that there are never more shares than threads: 400 members give
        // 134, 134 and 132, and 4 members give two shares of 2.
        var players = members.Chunk((members.Count + ClientThreads - 1) / ClientThreads)
            .Select(share => Task.Factory.StartNew(() => Play(share), TaskCreationOptions.LongRunning))
            .ToList();
        var delays = players.SelectMany(player => player.Result).Order().ToList();
        // Processor time of the whole process over 15 seconds of running: 30 seconds of work would
        // be 2 cores.
        var cores = (Environment.CpuUsage.TotalTime - busyBefore) / (WarmUp + Duration);
        members.ForEach(member => member.Destroy());

        // Each message reaches the three others, so one room expects 4 * 3 * 300, about 3600.
        var expected = members.Count * (MembersPerRoom - 1) * (Duration / Frame);
        Console.WriteLine($"{rooms} rooms on {roomServers} room servers: {delays.Count / expected:P0} arrived, "
            + $"median {delays[delays.Count / 2]:F1} ms, p99 {delays[delays.Count * 99 / 100]:F1} ms, {cores:F1} cores busy");
    }

    static List<ScalableNetworkStrategy> FillRoom(int masterPort)
    {
        var owner = new ScalableNetworkStrategy();
        Await(owner, (done, failed) => owner.ConnectMasterServer("127.0.0.1", masterPort, done, failed));
        Await(owner, (done, failed) => owner.CreateRoom(new(), new(), done, failed));
        var place = new RoomJoinArgs { host = "127.0.0.1", port = owner.roomSession.port, roomId = owner.roomSession.room!.primaryKey };
        List<ScalableNetworkStrategy> members = [owner];
        while (members.Count < MembersPerRoom)
        {
            var guest = new ScalableNetworkStrategy();
            Await(guest, (done, failed) => guest.JoinRoom(place, done, failed));
            members.Add(guest);
        }
        return members;
    }

    /// <summary>
    /// Turns a request with callbacks into a blocking call. It keeps calling Process on the client
    /// until one callback has run, and throws a failure here, on the caller's thread.
    /// </summary>
    static void Await(ScalableNetworkStrategy client, Action<Action, Action<Exception>> request)
    {
        var isDone = false;
        Exception? failure = null;
        request(() => isDone = true, cause => failure = cause);
        while (!isDone)
        {
            if (failure != null) throw failure;
            Thread.Sleep(1);
            client.Process();
        }
    }

    /// <summary>The delays, in milliseconds, of what these members hear after the warm-up.</summary>
    static List<double> Play(ScalableNetworkStrategy[] members)
    {
        List<double> delays = [];
        var clock = Stopwatch.StartNew();
        // Spreads the first sends over one frame, so that the members of a share don't send in one
        // burst: with four, they start at 0, 1/4, 1/2 and 3/4 of it.
        var nextFrame = members.Select((_, i) => Frame * i / members.Length).ToArray();
        foreach (var member in members)
        {
            member.roomSession.roomClient.RoomRelayNotified += relay =>
            {
                if (clock.Elapsed > WarmUp) delays.Add(Stopwatch.GetElapsedTime(((Move)relay.messageToRelay!).sentAt).TotalMilliseconds);
            };
        }
        while (clock.Elapsed < WarmUp + Duration)
        {
            for (var i = 0; i < members.Length; i++)
            {
                members[i].roomSession.Process();
                // Receiving comes before this check, so a member hears others even when its own
                // send isn't due.
                if (nextFrame[i] > clock.Elapsed) continue;
                // Counts from the planned time, not from now, so a late send doesn't lower the
                // rate.
                nextFrame[i] += Frame;
                members[i].roomSession.roomClient.Relay(new Move { sentAt = Stopwatch.GetTimestamp(), motion = "run" }, null, null);
            }
            Thread.Sleep(1);
        }
        return delays;
    }
}
