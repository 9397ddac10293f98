using System.Net;
using Velmor.Net.Client.Core;
using Velmor.Net.ReliableUdp;
using Velmor.Net.Transport;
using Velmor.Server.Realtime.Rooms;

namespace Velmor.Server.Realtime;

/// <summary>The realtime service: a master server and its room servers, from construction until disposal.</summary>
public sealed class RealtimeServer : IDisposable
{
    readonly ServerLoop loop = new();
    readonly MasterServer master;
    readonly List<RoomServer> rooms = [];
    readonly TimeSpan silenceLimit;
    long lastId;

    /// <summary>Starts the service.</summary>
    public RealtimeServer(RealtimeServerOptions options)
    {
        silenceLimit = options.SilenceLimit;
        master = new MasterServer(loop, options.ApplicationId, rooms);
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
        loop.Post(DropSilentClients);
        if (options.HasSampleRooms && rooms is [var first, ..]) loop.Post(() => SampleRooms.AddTo(first, options.Time));
    }

    /// <summary>The port of the master server.</summary>
    public int MasterPort => master.Port;

    /// <summary>The port of the first room server.</summary>
    public int RoomPort => rooms[0].Port;

    IEnumerable<ClientConnection> RoomClients => rooms.SelectMany(server => server.Clients);

    /// <summary>Makes each message take that much longer, there and back, to try how the game bears it.</summary>
    public void SetDelay(TimeSpan delay) => loop.Post(() =>
    {
        master.Delay = delay;
        rooms.ForEach(server => server.Delay = delay);
    });

    /// <summary>Cuts the connections to the master server, as it may do with idle ones.</summary>
    public void DropMasterClients() => loop.Post(() => CloseAll(master.Clients));

    /// <summary>Cuts the connections to the room servers.</summary>
    public void DropRoomClients() => loop.Post(() => CloseAll(RoomClients));

    /// <summary>Keeps everything that a room server's client says and is told, until it is let go.</summary>
    public void HoldBack(UID client, bool hold) =>
        loop.Post(() => RoomClients.First(one => client.Equals(one.Uid)).HoldBack(hold));

    public void Dispose()
    {
        loop.Post(() =>
        {
            master.Close();
            rooms.ForEach(server => server.Close());
        });
        loop.Dispose();
    }

    static void CloseAll(IEnumerable<ClientConnection> clients)
    {
        foreach (var client in clients) client.Close();
    }

    void Listen(RealtimeServerOptions options)
    {
        var address = IPAddress.Parse(options.Address);
        for (var i = 0; i < options.RoomServerCount; i++)
        {
            var port = options.RoomPort == 0 ? 0 : options.RoomPort + i;
            AddRoomServer(options, "TCP").Listen(new IPEndPoint(address, port), new DefaultSocketProcessor());
        }
        if (options.HasUdpRoomServer)
        {
            // With the usual settings small gaps are given up, and what members call to each other would get lost.
            var transport = new RUDPSocketProcessor(new ReliabilityLayerConfig { IsInOrder = true });
            AddRoomServer(options, "UDP").Listen(new IPEndPoint(address, 0), transport);
        }
        master.Listen(new IPEndPoint(address, options.MasterPort), new DefaultSocketProcessor());
    }

    RoomServer AddRoomServer(RealtimeServerOptions options, string protocol)
    {
        var uid = new ServerUID { id = rooms.Count + 1 };
        var server = new RoomServer(loop, options.ApplicationId, uid, protocol, () => ++lastId, options.Time);
        rooms.Add(server);
        return server;
    }

    void DropSilentClients()
    {
        foreach (var client in RoomClients)
            if (Environment.TickCount64 - client.LastHeard > silenceLimit.TotalMilliseconds) client.Close();
        loop.Schedule(silenceLimit / 10, DropSilentClients);
    }
}
