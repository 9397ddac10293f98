namespace Velmor.Net.Messages;

/// <summary>Receives the events of a message channel. Sizes are those of a frame's body.</summary>
public interface IMessageChannelListener
{
    /// <summary>A message arrived.</summary>
    void OnMessage(IMessageChannel channel, object message, int byteSize);

    /// <summary>A message is on its way. Called on the thread that sent it.</summary>
    void OnMessageSent(IMessageChannel channel, object message, int byteSize)
    {
    }

    /// <summary>A frame arrived that is no message. It has been logged, and the connection goes on.</summary>
    void OnUndecodable(IMessageChannel channel, int byteSize)
    {
    }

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
