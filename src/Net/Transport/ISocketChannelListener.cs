namespace Velmor.Net.Transport;

/// <summary>Receives the events of a socket channel.</summary>
public interface ISocketChannelListener
{
    /// <summary>The connection is established.</summary>
    void OnConnect(ISocketChannel channel);

    /// <summary>Bytes wait in the read buffer. The listener takes one frame, and says whether to call again for the next.</summary>
    bool OnReceive(ISocketChannel channel);

    /// <summary>A frame of a datagram arrived, or a rest that is none; its bytes are only valid during the call.</summary>
    void OnReceiveFrom(ISocketChannel channel, ReadOnlyMemory<byte> frame);

    /// <summary>The connection has ended.</summary>
    void OnClose(ISocketChannel channel);

    /// <summary>Something failed. A connect that fails has no close event; without a channel the host was not found.</summary>
    void OnError(ISocketChannel? channel, Exception exception);
}
