using System.Net;

namespace Velmor.Net.Messages;

/// <summary>A connection that carries whole messages: any object of a registered class.</summary>
public interface IMessageChannel
{
    /// <summary>Whether the connection is established.</summary>
    bool IsOpen { get; }

    /// <summary>This end of the connection.</summary>
    IPEndPoint? LocalAddress { get; }

    /// <summary>Sends a message. False, and nothing is sent, when the channel is closed or the message can't be encoded.</summary>
    bool Send(object message);

    /// <summary>Closes the connection; its listener hears of it once, if it was open.</summary>
    void Close();
}
