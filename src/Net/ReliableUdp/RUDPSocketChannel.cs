using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Velmor.Net.Transport;

namespace Velmor.Net.ReliableUdp;

/// <summary>One connection over UDP: a client's own socket, or one of the peers that share a server's.</summary>
sealed class RUDPSocketChannel : AbstractSocketChannel, IDatagramChannel
{
    readonly Socket socket;
    readonly ReliabilityLayer layer;
    readonly Action closed;
    readonly List<Datagram> deliveries = [];
    int unheardSize;

    public RUDPSocketChannel(
        Socket socket, IPEndPoint? peer, RUDPSocketChannelMode mode, ReliabilityLayerConfig reliability,
        ChannelLimits limits, Action<Action>? dispatch, Action closed)
        : base(limits, dispatch)
    {
        this.socket = socket;
        this.closed = closed;
        RemoteAddress = peer;
        layer = new ReliabilityLayer(reliability, mode, this);
    }

    protected override long BacklogSize => layer.HeldSize + unheardSize;

    public override bool Send(ReadOnlySpan<byte> body)
    {
        if (!layer.Send(body)) return false;
        CheckBacklog();
        return IsOpen;
    }

    /// <summary>Asks the server there for a connection, for this many milliseconds at most.</summary>
    public void Connect(IPEndPoint server, int timeout)
    {
        RemoteAddress = server;
        layer.Connect(timeout);
    }

    /// <summary>Handles one datagram. Calls for one channel follow each other.</summary>
    public void ProcessMessage(ReadOnlySpan<byte> packet)
    {
        layer.Receive(packet, deliveries, takesMessages: unheardSize < MaxReceiveSize);
        foreach (var delivery in deliveries) Post(delivery);
        deliveries.Clear();
        CheckBacklog();
    }

    public void SendBuffer(ReadOnlySpan<byte> packet)
    {
        try
        {
            // Some systems refuse an address on a socket that is bound to one peer.
            if (socket.Connected) socket.Send(packet);
            else if (RemoteAddress is { } peer) socket.SendTo(packet, peer);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // Lost like any other datagram. If the peer is gone for good, its silence tells.
        }
    }

    public void OnSynchronize()
    {
        LocalAddress = socket.LocalEndPoint as IPEndPoint;
        Open();
    }

    protected override void Disconnect()
    {
        SendBuffer(PacketFormat.RstPacket);
        layer.Close();
        closed();
    }

    /// <summary>The size of the first frame; of all the bytes where they are no whole frame.</summary>
    static int MeasureFrame(ReadOnlySpan<byte> payload) =>
        BinaryPrimitives.TryReadUInt32BigEndian(payload, out var length) && length <= payload.Length - sizeof(int)
            ? sizeof(int) + (int)length
            : payload.Length;

    /// <summary>A datagram can hold thousands of frames; each takes a turn of its own.</summary>
    void Post(Datagram delivery)
    {
        Interlocked.Add(ref unheardSize, delivery.Footprint);
        var rest = delivery.Memory;
        PostReceived(() =>
        {
            var frame = rest[..MeasureFrame(rest.Span)];
            rest = rest[frame.Length..];
            if (!IsDropped) Listener?.OnReceiveFrom(this, frame);
            if (!IsDropped && !rest.IsEmpty) return true;
            Interlocked.Add(ref unheardSize, -delivery.Footprint);
            delivery.Return();
            CheckBacklog();
            return false;
        });
    }
}
