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
    readonly Func<ISocketChannel, ISocketChannelListener> accept;
    readonly ConcurrentDictionary<IPEndPoint, RUDPSocketChannel> sockets = new();

    public RUDPServerSocketChannel(
        ServerSocketChannelConfig config, ReliabilityLayerConfig reliability, Func<ISocketChannel, ISocketChannelListener> accept)
    {
        this.config = config;
        this.reliability = reliability;
        this.accept = accept;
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

        // A peer that is gone may be reported here as an error of the shared socket; it doesn't concern the others.
        _ = DatagramReceiver.Run(socket, address, Handle, static _ => { });
    }

    public IPEndPoint LocalAddress { get; }

    public void Close()
    {
        foreach (var peer in sockets.Values) peer.Close();
        socket.Dispose();
    }

    void Handle(IPEndPoint from, ReadOnlySpan<byte> packet)
    {
        if (!sockets.TryGetValue(from, out var peer))
        {
            // Only a request for a connection makes a peer; what else comes from strangers belongs to connections long closed.
            if (packet.IsEmpty || packet[0] != PacketFormat.FLAG_SYN) return;
            peer = new RUDPSocketChannel(
                socket, from, RUDPSocketChannelMode.SERVER, reliability, accept, config.Limits, config.Dispatch,
                () => sockets.TryRemove(from, out _));
            sockets[from] = peer;
        }
        peer.ProcessMessage(packet);
    }
}
