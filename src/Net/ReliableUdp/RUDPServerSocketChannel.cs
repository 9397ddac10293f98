using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Velmor.Net.Transport;

namespace Velmor.Net.ReliableUdp;

/// <summary>A local UDP port that many peers talk to; each gets a channel of its own.</summary>
sealed class RUDPServerSocketChannel : IServerSocketChannel
{
    readonly Socket socket;
    readonly ReliabilityLayerConfig reliability;
    readonly ServerSocketChannelConfig config;
    readonly IServerSocketChannelListener listener;
    readonly ConcurrentDictionary<IPEndPoint, RUDPSocketChannel> sockets = new();
    int isClosed;

    public RUDPServerSocketChannel(
        ServerSocketChannelConfig config, ReliabilityLayerConfig reliability, IServerSocketChannelListener listener)
    {
        this.config = config;
        this.reliability = reliability;
        this.listener = listener;
        var address = config.Address;
        socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            socket.Bind(address);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
        LocalAddress = (IPEndPoint)socket.LocalEndPoint!;
        listener.OnServerListen(this);
        _ = DatagramReceiver.Run(socket, address, Handle, Fail);
    }

    public bool IsOpen => Volatile.Read(ref isClosed) == 0;

    public IPEndPoint LocalAddress { get; }

    public void Close()
    {
        if (Interlocked.Exchange(ref isClosed, 1) != 0) return;
        foreach (var peer in sockets.Values) peer.Close();
        socket.Dispose();
        listener.OnServerClose(this);
    }

    void Fail(SocketException error)
    {
        // One peer that is gone, or one datagram that is too large, doesn't concern the others.
        if (error.SocketErrorCode is SocketError.ConnectionReset or SocketError.NetworkReset or SocketError.MessageSize) return;
        listener.OnServerError(this, error);
        Close();
    }

    void Handle(IPEndPoint from, ReadOnlySpan<byte> packet)
    {
        if (!sockets.TryGetValue(from, out var peer))
        {
            // Only a request for a connection makes a peer; what else comes from strangers belongs to connections long closed.
            if (packet.IsEmpty || packet[0] != PacketFormat.FLAG_SYN) return;
            peer = new RUDPSocketChannel(
                socket, from, RUDPSocketChannelMode.SERVER, reliability, config.Limits, config.Dispatch,
                () => sockets.TryRemove(from, out _));
            sockets[from] = peer;
            peer.Introduce(listener);
        }
        peer.ProcessMessage(packet);
    }
}
