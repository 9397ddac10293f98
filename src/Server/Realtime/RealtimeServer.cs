using System.Net;
using Velmor.Net.Client.Core;
using Velmor.Net.ReliableUdp;
using Velmor.Net.Transport;
using Velmor.Server.Realtime.Rooms;

namespace Velmor.Server.Realtime;

/// <summary>The realtime service: a master server and its room servers, from construction until disposal.</summary>
public sealed class RealtimeServer : IDisposable
{
    readonly RoomDirectory directory = new();
    readonly MasterServer master;
    readonly List<RoomServer> rooms = [];

    /// <summary>Starts the service.</summary>
    public RealtimeServer(RealtimeServerOptions options)
    {
        master = new MasterServer(options, rooms, directory);
        try
        {
            Listen(options);
        }
        catch
        {
            // Above all when another server has the port.
            Dispose();
            throw;
        }
    }

    /// <summary>The port of the master server.</summary>
    public int MasterPort => master.Port;

    /// <summary>The port of the first room server.</summary>
    public int RoomPort => rooms[0].Port;

    /// <summary>Makes each message take that much longer, there and back, to try how the game bears it.</summary>
    public void SetDelay(TimeSpan delay) => Tell([master, .. rooms], server => server.Delay = delay);

    /// <summary>The same for one client of a room server, whose messages also come earlier or later by up to the jitter.</summary>
    public void SetLag(UID client, TimeSpan delay, TimeSpan jitter) =>
        Tell(rooms, server => Find(server, client)?.Lag = new(delay, jitter));

    /// <summary>Cuts the connections to the master server, as it may do with idle ones.</summary>
    public void DropMasterClients() => master.Loop.Post(master.DropClients);

    /// <summary>While on, nobody is dropped for being slow: for clients that don't go by the machine's clock.</summary>
    public void BearSilence(bool bears) => Tell([master, .. rooms], server => server.BearsSilence = bears);

    /// <summary>Cuts the connections to the room servers.</summary>
    public void DropRoomClients() => Tell(rooms, server => server.DropClients());

    /// <summary>Cuts the connections of one client, who has one uid at the master server and another at his room server.</summary>
    public void Drop(UID? atMaster, UID? atRoomServer)
    {
        Tell([master], server => Find(server, atMaster)?.Drop());
        Tell(rooms, server => Find(server, atRoomServer)?.Drop());
    }

    /// <summary>Keeps everything that a room server's client says and is told, until it is let go.</summary>
    public void HoldBack(UID client, bool hold) =>
        Tell(rooms, server => Find(server, client)?.HoldBack(hold));

    /// <summary>What has been handled of the connection of a client on this machine; null while no server knows it.</summary>
    public Traffic? TrafficWith(ISocketChannel client, TimeSpan patience)
    {
        var port = client.RemoteAddress?.Port;
        RequestServer? server = port == MasterPort ? master : rooms.Find(room => room.Port == port);
        if (server is null) return null;
        // Who waits for a server that has ended waits for nothing.
        if (server.Loop.HasEnded) return new(client.Traffic.Received, client.Traffic.Sent);
        var answer = new TaskCompletionSource<Traffic?>();
        server.Loop.Post(() => answer.SetResult(server.Clients.FirstOrDefault(one => one.Port == client.LocalAddress?.Port)?.Handled));
        return answer.Task.Wait(patience) ? answer.Task.Result : null;
    }

    public void Dispose()
    {
        master.Dispose();
        rooms.ForEach(server => server.Dispose());
    }

    static ClientConnection? Find(RequestServer server, UID? uid) => server.Clients.FirstOrDefault(one => uid?.Equals(one.Uid) == true);

    static void Tell(IEnumerable<RequestServer> servers, Action<RequestServer> action)
    {
        foreach (var server in servers) server.Loop.Post(() => action(server));
    }

    void Listen(RealtimeServerOptions options)
    {
        var address = IPAddress.Parse(options.Address);
        var budget = new BacklogBudget(options.Limits.MaxTotalBacklog);
        for (var i = 0; i < options.RoomServerCount; i++)
        {
            var port = options.RoomPort == 0 ? 0 : options.RoomPort + i;
            AddRoomServer(options, "TCP").Listen(new IPEndPoint(address, port), new DefaultSocketProcessor(), budget);
        }
        if (options.HasUdpRoomServer)
        {
            // With the usual settings small gaps are given up, and what members call to each other would get lost.
            var transport = new RUDPSocketProcessor(new ReliabilityLayerConfig { IsInOrder = true });
            AddRoomServer(options, "UDP").Listen(new IPEndPoint(address, 0), transport, budget);
        }
        master.Listen(new IPEndPoint(address, options.MasterPort), new DefaultSocketProcessor(), budget);
    }

    RoomServer AddRoomServer(RealtimeServerOptions options, string protocol)
    {
        var server = new RoomServer(options, new ServerUID { id = rooms.Count + 1 }, protocol, directory);
        if (options.HasSampleRooms && rooms.Count == 0) SampleRooms.AddTo(server, options.Time);
        rooms.Add(server);
        return server;
    }
}
