using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Velmor.Net.Transport;

namespace Velmor.Net.ReliableUdp;

/// <summary>A local UDP port that many peers talk to; each gets a channel of its own.</summary>
sealed class RUDPServerSocketChannel : AbstractServerSocketChannel
{
    readonly ReliabilityLayerConfig reliability;
    readonly ConcurrentDictionary<IPEndPoint, RUDPSocketChannel> sockets = new();

    public RUDPServerSocketChannel(
        ServerSocketChannelConfig config, ReliabilityLayerConfig reliability, IServerSocketChannelListener listener)
        : base(config, listener, SocketType.Dgram, ProtocolType.Udp)
    {
        this.reliability = reliability;
        listener.OnServerListen(this);
        _ = DatagramReceiver.Run(Socket, config.Address, Handle, Fail);
    }

    protected override void CloseConnections()
    {
        foreach (var peer in sockets.Values) peer.Close();
    }

    void Fail(SocketException error)
    {
        // One peer that is gone, or one datagram that is too large, doesn't concern the others.
        if (error.SocketErrorCode is SocketError.ConnectionReset or SocketError.NetworkReset or SocketError.MessageSize) return;
        Report(error);
        Close();
    }

    void Handle(IPEndPoint from, ReadOnlySpan<byte> packet)
    {
        if (!sockets.TryGetValue(from, out var peer))
        {
            // Only a request for a connection makes a peer; what else comes from strangers belongs to connections long closed.
            if (packet.IsEmpty || packet[0] != PacketFormat.FLAG_SYN) return;
            peer = new RUDPSocketChannel(
                Socket, from, RUDPSocketChannelMode.SERVER, reliability, Config.Limits, Config.Dispatch,
                () => sockets.TryRemove(from, out _));
            sockets[from] = peer;
            peer.Introduce(Listener);
        }
        peer.ProcessMessage(packet);
    }
}
