namespace Velmor.Net.Transport;

/// <summary>Opens the channels of one transport and delivers their queued events.</summary>
public interface ISocketProcessor
{
    /// <summary>Starts to connect. Null when the host is not found; every other outcome is an event of the channel.</summary>
    ISocketChannel? Connect(SocketChannelConfig config, ISocketChannelListener listener);

    /// <summary>Accepts connections. An address that isn't free is an exception.</summary>
    IServerSocketChannel Listen(ServerSocketChannelConfig config, IServerSocketChannelListener listener);

    /// <summary>Delivers the queued events, oldest first, on the calling thread.</summary>
    void Process();

    /// <summary>Lets nothing more be heard of channels whose events are queued. They stay open.</summary>
    void Stop();
}
