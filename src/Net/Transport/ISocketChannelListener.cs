namespace Velmor.Net.Transport;

/// <summary>Receives the events of a socket channel.</summary>
public interface ISocketChannelListener
{
    /// <summary>The connection is established.</summary>
    void OnConnect(ISocketChannel channel);

    /// <summary>More bytes wait in the channel's read buffer.</summary>
    void OnReceive(ISocketChannel channel);

    /// <summary>A datagram with whole frames arrived; its bytes are only valid during the call.</summary>
    void OnReceiveFrom(ISocketChannel channel, ReadOnlyMemory<byte> payload);

    /// <summary>The connection has ended.</summary>
    void OnClose(ISocketChannel channel);

    /// <summary>Something failed. A connect that fails has no close event; without a channel the host was not found.</summary>
    void OnError(ISocketChannel? channel, Exception exception);
}
