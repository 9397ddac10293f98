using System.Net.Sockets;

namespace Velmor.Net.Transport;

/// <summary>Opens TCP channels.</summary>
public sealed class DefaultSocketProcessor : ISocketProcessor
{
    readonly ChannelEventQueue events = new();

    public ISocketChannel? Connect(SocketChannelConfig config, ISocketChannelListener listener)
    {
        try
        {
            // Without a family it takes to either, and so to all addresses that a name may have.
            // What a player does is small and urgent; the system would keep it until the last was acknowledged.
            var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            var channel = new DefaultSocketChannel(socket, config.Limits, events.DispatchFor(config)) { Listener = listener };
            _ = channel.ConnectAsync(config.Host.Trim(' '), config.Port, config.Timeout);
            return channel;
        }
        catch (Exception e)
        {
            events.NowOrDelay(config, () => listener.OnError(null, e));
            return null;
        }
    }

    public IServerSocketChannel Listen(ServerSocketChannelConfig config, IServerSocketChannelListener listener) =>
        new DefaultServerSocketChannel(config, listener);

    public void Process() => events.Process();

    public void Stop() => events.Stop();
}
