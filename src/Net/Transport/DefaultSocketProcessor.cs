using System.Net;
using System.Net.Sockets;

namespace Velmor.Net.Transport;

/// <summary>Opens TCP channels.</summary>
public sealed class DefaultSocketProcessor : ISocketProcessor
{
    readonly ChannelEventQueue events = new();

    /// <inheritdoc/>
    public ISocketChannel? Connect(SocketChannelConfig config, ISocketChannelListener listener)
    {
        IPAddress address;
        try
        {
            address = IPResolver.Parse(config.Host);
        }
        catch (IOException e)
        {
            events.NowOrDelay(config, () => listener.OnError(null, e));
            return null;
        }

        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        var channel = new DefaultSocketChannel(socket, _ => listener, events, config);
        channel.Connect(new IPEndPoint(address, config.Port));
        return channel;
    }

    /// <inheritdoc/>
    public IServerSocketChannel Listen(IPEndPoint address, Func<ISocketChannel, ISocketChannelListener> accept) =>
        new DefaultServerSocketChannel(address, socket => new DefaultSocketChannel(socket, accept, events).Start());

    /// <inheritdoc/>
    public void Process() => events.Process();
}
