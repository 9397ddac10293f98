using System.Net;
using System.Net.Sockets;
using Velmor.Net.Transport;

namespace Velmor.Net.ReliableUdp;

/// <summary>Opens channels over reliable UDP.</summary>
public sealed class RUDPSocketProcessor(ReliabilityLayerConfig? reliability = null) : ISocketProcessor
{
    readonly ChannelEventQueue events = new();

    /// <summary>What this side proposes; a client takes over the server's settings.</summary>
    public ReliabilityLayerConfig ReliabilityConfig { get; } = reliability ?? new ReliabilityLayerConfig();

    public ISocketChannel? Connect(SocketChannelConfig config, ISocketChannelListener listener)
    {
        IPEndPoint peer;
        Socket socket;
        try
        {
            peer = new IPEndPoint(IPResolver.Parse(config.Host), config.Port);
            socket = new Socket(peer.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        }
        catch (Exception e)
        {
            events.NowOrDelay(config, () => listener.OnError(null, e));
            return null;
        }
        var channel = new RUDPSocketChannel(
            socket, peer, RUDPSocketChannelMode.CLIENT, ReliabilityConfig, config.Limits, events.DispatchFor(config), socket.Dispose)
        {
            Listener = listener,
        };
        try
        {
            // From here on only the peer's datagrams arrive, and the system reports it when nobody listens there.
            socket.Connect(peer);
        }
        catch (SocketException e)
        {
            channel.Close(e);
            return channel;
        }
        _ = DatagramReceiver.Run(socket, peer, (_, packet) => channel.ProcessMessage(packet), channel.Close);
        channel.Connect(config.Timeout);
        return channel;
    }

    public IServerSocketChannel Listen(ServerSocketChannelConfig config, IServerSocketChannelListener listener) =>
        new RUDPServerSocketChannel(config, ReliabilityConfig, listener);

    public void Process() => events.Process();

    public void Stop() => events.Stop();
}
