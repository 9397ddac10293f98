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
        try
        {
            // Without a family it takes to either.
            var socket = new Socket(SocketType.Dgram, ProtocolType.Udp);
            var channel = new RUDPSocketChannel(
                socket, null, RUDPSocketChannelMode.CLIENT, ReliabilityConfig, config.Limits, events.DispatchFor(config), socket.Dispose)
            {
                Listener = listener,
            };
            _ = Connect(channel, socket, config);
            return channel;
        }
        catch (SocketException e)
        {
            events.NowOrDelay(config, () => listener.OnError(null, e));
            return null;
        }
    }

    public IServerSocketChannel Listen(ServerSocketChannelConfig config, IServerSocketChannelListener listener) =>
        new RUDPServerSocketChannel(config, ReliabilityConfig, listener);

    public void Process() => events.Process();

    public void Stop() => events.Stop();

    static async Task Connect(RUDPSocketChannel channel, Socket socket, SocketChannelConfig config)
    {
        try
        {
            // Looking a name up can take seconds.
            var address = await Task.Run(() => IPResolver.Parse(config.Host)).ConfigureAwait(false);
            var peer = new IPEndPoint(address, config.Port);
            // From here on only the peer's datagrams arrive, and the system reports it when nobody listens there.
            socket.Connect(peer);
            _ = DatagramReceiver.Run(socket, peer, (_, packet) => channel.ProcessMessage(packet), channel.Close);
            channel.Connect(peer, config.Timeout);
        }
        catch (Exception e)
        {
            channel.Close(e);
        }
    }
}
