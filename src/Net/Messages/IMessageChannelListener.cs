namespace Velmor.Net.Messages;

/// <summary>Receives the events of a message channel.</summary>
public interface IMessageChannelListener
{
    /// <summary>The connection is established.</summary>
    void OnConnect(IMessageChannel channel)
    {
    }

    /// <summary>The connection has ended.</summary>
    void OnClose(IMessageChannel channel)
    {
    }

    /// <summary>Something failed. A connect that fails has no close event.</summary>
    void OnError(IMessageChannel channel, Exception exception)
    {
    }

    /// <summary>A message arrived; the size is that of its encoded body.</summary>
    void OnMessage(IMessageChannel channel, object message, int byteSize)
    {
    }

    /// <summary>A message was handed to the connection; the size is that of its encoded body.</summary>
    void OnMessageSent(IMessageChannel channel, object message, int byteSize)
    {
    }
}
