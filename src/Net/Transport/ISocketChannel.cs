using System.Net;

namespace Velmor.Net.Transport;

/// <summary>One connection that carries frames: a signed 32-bit big-endian length and that many bytes.</summary>
public interface ISocketChannel
{
    /// <summary>Whether the connection is established.</summary>
    bool IsOpen { get; }

    /// <summary>Whether the peer has neither answered the attempt to connect nor refused it.</summary>
    bool IsConnecting { get; }

    /// <summary>This end of the connection.</summary>
    IPEndPoint? LocalAddress { get; }

    /// <summary>The other end of the connection.</summary>
    IPEndPoint? RemoteAddress { get; }

    /// <summary>Bytes of the largest frame that the peer may send, and so about the most that is received before it is heard.</summary>
    int MaxReceiveSize { get; set; }

    /// <summary>While this is set the listener hears nothing, and the peer is soon made to wait.</summary>
    bool IsPaused { get; set; }

    /// <summary>The bytes received and not yet read, for a channel that carries a stream; a datagram channel has none.</summary>
    ListBuffer? ReadBuffer { get; }

    /// <summary>What has passed through a channel that carries a stream; a datagram channel counts nothing.</summary>
    Traffic Traffic { get; }

    /// <summary>Sends one frame with this body. False when the body is too large, or the channel is closed or overflows with it.</summary>
    bool Send(ReadOnlySpan<byte> body);

    /// <summary>Closes the connection; the listener hears of it once, if it was open.</summary>
    void Close();

    /// <summary>Closes the connection and throws away what the listener hasn't heard yet. A reason reaches it as an error.</summary>
    void Drop(Exception? reason);
}
