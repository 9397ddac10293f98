using System.Net;
using System.Net.Sockets;
using Velmor.Net.Transport;

namespace Velmor.Net.ReliableUdp;

/// <summary>One connection over UDP: a client's own socket, or one of the peers that share a server's.</summary>
sealed class RUDPSocketChannel : ISocketChannel, IDatagramChannel
{
    readonly Socket socket;
    readonly IPEndPoint peer;
    readonly ChannelEvents events;
    readonly ReliabilityLayer layer;
    readonly Action closed;
    readonly List<Datagram> deliveries = [];

    public RUDPSocketChannel(
        Socket socket, IPEndPoint peer, RUDPSocketChannelMode mode, ReliabilityLayerConfig reliability, ChannelEventQueue queue,
        Func<ISocketChannel, ISocketChannelListener> listen, Action closed, SocketChannelConfig? config = null)
    {
        this.socket = socket;
        this.peer = peer;
        this.closed = closed;
        layer = new ReliabilityLayer(reliability, mode, this);
        events = new ChannelEvents(this, listen(this), queue, config);
    }

    public bool IsOpen => layer.IsSynced;

    public IPEndPoint? LocalAddress => socket.LocalEndPoint as IPEndPoint;

    public ListBuffer? ReadBuffer => null;

    public bool Send(ReadOnlySpan<byte> body) => layer.Send(body);

    public void Close() => Close(null);

    /// <summary>Asks the server for a connection, for so many milliseconds at most.</summary>
    public void Connect(int timeout) => layer.Connect(timeout);

    /// <summary>Handles one datagram. Calls for one channel follow each other.</summary>
    public void ProcessMessage(ReadOnlySpan<byte> packet)
    {
        layer.Receive(packet, deliveries);
        foreach (var delivery in deliveries)
        {
            events.Post(listener =>
            {
                listener.OnReceiveFrom(this, delivery.Memory);
                delivery.Return();
            });
        }
        deliveries.Clear();
    }

    public void SendBuffer(ReadOnlySpan<byte> packet)
    {
        try
        {
            // Some systems refuse an address on a socket that is bound to one peer.
            if (socket.Connected) socket.Send(packet);
            else socket.SendTo(packet, peer);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // Lost like any other datagram. If the peer is gone for good, its silence tells.
        }
    }

    public void OnSynchronize() => events.Begin();

    public void Close(Exception? error) => events.End(error, () =>
    {
        SendBuffer(PacketFormat.RstPacket);
        layer.Close();
        closed();
    });
}
