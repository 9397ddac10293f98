namespace Velmor.Net.Messages;

/// <summary>Receives the events of a message channel.</summary>
public interface IMessageChannelListener
{
    /// <summary>A message arrived.</summary>
    void OnMessage(IMessageChannel channel, object message);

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
}
