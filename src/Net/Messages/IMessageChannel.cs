using Velmor.Net.Transport;

namespace Velmor.Net.Messages;

/// <summary>A connection that carries whole messages: any object of a registered class.</summary>
public interface IMessageChannel
{
    /// <summary>Whether the connection is established.</summary>
    bool IsOpen { get; }

    /// <summary>The connection that carries the frames; none when no socket could be opened.</summary>
    ISocketChannel? SocketChannel { get; }

    /// <summary>Sends a message. False when the channel is closed, or the message can't be encoded or is too large.</summary>
    bool Send(object message);

    /// <summary>Lets one more listener hear the events, after the others.</summary>
    void AddListener(IMessageChannelListener listener);

    /// <summary>Closes the connection; its listeners hear of it once, if it was open.</summary>
    void Close();
}
