using System.Net;

namespace Velmor.Net.Transport;

/// <summary>One connection that carries frames: a signed 32-bit big-endian length and that many bytes.</summary>
public interface ISocketChannel
{
    /// <summary>Whether the connection is established.</summary>
    bool IsOpen { get; }

    /// <summary>This end of the connection.</summary>
    IPEndPoint? LocalAddress { get; }

    /// <summary>The bytes received and not yet read, for a channel that carries a stream; a datagram channel has none.</summary>
    ListBuffer? ReadBuffer { get; }

    /// <summary>Sends one frame with this body. False, and nothing is sent, when the channel is closed or the body too large.</summary>
    bool Send(ReadOnlySpan<byte> body);

    /// <summary>Closes the connection; the listener hears of it once, if it was open.</summary>
    void Close();
}
