using System.Net;
using Velmor.Net.Client.Core;
using Velmor.Server.Realtime.Rooms;

namespace Velmor.Server.Realtime;

/// <summary>The realtime service: a master server and a room server, from construction until disposal.</summary>
public sealed class RealtimeServer : IDisposable
{
    readonly ServerLoop loop = new();
    readonly MasterServer master;
    readonly RoomServer room;
    readonly TimeSpan silenceLimit;
    long lastId;

    /// <summary>Starts the service.</summary>
    public RealtimeServer(RealtimeServerOptions options)
    {
        silenceLimit = options.SilenceLimit;
        room = new RoomServer(loop, options.ApplicationId, new ServerUID { id = 1 }, () => ++lastId, options.Time);
        master = new MasterServer(loop, options.ApplicationId, [room]);
        room.Listen(new IPEndPoint(options.Address, options.RoomPort));
        master.Listen(new IPEndPoint(options.Address, options.MasterPort));
        loop.Post(DropSilentClients);
    }

    /// <summary>The port of the master server.</summary>
    public int MasterPort => master.Port;

    /// <summary>The port of the room server.</summary>
    public int RoomPort => room.Port;

    /// <summary>Makes each message take that much longer, there and back, to try how the game bears it.</summary>
    public void SetDelay(TimeSpan delay) => loop.Post(() => master.Delay = room.Delay = delay);

    /// <summary>Cuts the connections to the master server, as it may do with idle ones.</summary>
    public void DropMasterClients() => loop.Post(() => CloseAll(master));

    /// <summary>Cuts the connections to the room server.</summary>
    public void DropRoomClients() => loop.Post(() => CloseAll(room));

    /// <summary>Keeps everything that a room server's client says and is told, until it is let go.</summary>
    public void HoldBack(UID client, bool hold) =>
        loop.Post(() => room.Clients.First(one => client.Equals(one.Uid)).HoldBack(hold));

    /// <inheritdoc/>
    public void Dispose()
    {
        loop.Post(() =>
        {
            master.Close();
            room.Close();
        });
        loop.Dispose();
    }

    static void CloseAll(RequestServer server)
    {
        foreach (ClientConnection client in server.Clients)
        {
            client.Close();
        }
    }

    void DropSilentClients()
    {
        foreach (ClientConnection client in room.Clients)
        {
            if (Environment.TickCount64 - client.LastHeard > silenceLimit.TotalMilliseconds)
            {
                client.Close();
            }
        }

        loop.Schedule(silenceLimit / 10, DropSilentClients);
    }
}
