using System.Net;

namespace Velmor.Net.Messages;

/// <summary>A connection that carries whole messages: any object of a registered class.</summary>
public interface IMessageChannel
{
    /// <summary>Whether the connection is established.</summary>
    bool IsOpen { get; }

    /// <summary>The other end of the connection.</summary>
    IPEndPoint? RemoteAddress { get; }

    /// <summary>Sends a message. False, and nothing is sent, when the channel is closed or the message can't be encoded.</summary>
    bool Send(object message);

    /// <summary>Adds a receiver of this channel's events.</summary>
    void AddListener(IMessageChannelListener listener);

    /// <summary>Closes the connection; the listeners hear of it once, if it was open.</summary>
    void Close();
}
