using System.Collections.Immutable;
using Velmor.Net.Logging;

namespace Velmor.Net.Messages;

/// <summary>All listeners of a channel, as one. One that fails over a message keeps neither the others nor the next from it.</summary>
sealed class MessageChannelListeners : IMessageChannelListener
{
    static readonly Logger Logger = Logger.GetLogger(nameof(DefaultMessageChannel));

    ImmutableArray<IMessageChannelListener> listeners = [];

    public void Add(IMessageChannelListener listener) => ImmutableInterlocked.Update(ref listeners, others => others.Add(listener));

    public void OnMessage(IMessageChannel channel, object message, int byteSize) => Tell(channel, message, byteSize, isSent: false);

    public void OnMessageSent(IMessageChannel channel, object message, int byteSize) => Tell(channel, message, byteSize, isSent: true);

    public void OnUndecodable(IMessageChannel channel, int byteSize)
    {
        foreach (var listener in listeners) listener.OnUndecodable(channel, byteSize);
    }

    public void OnConnect(IMessageChannel channel)
    {
        foreach (var listener in listeners) listener.OnConnect(channel);
    }

    public void OnClose(IMessageChannel channel)
    {
        foreach (var listener in listeners) listener.OnClose(channel);
    }

    public void OnError(IMessageChannel channel, Exception exception)
    {
        foreach (var listener in listeners) listener.OnError(channel, exception);
    }

    void Tell(IMessageChannel channel, object message, int byteSize, bool isSent)
    {
        foreach (var listener in listeners)
        {
            try
            {
                if (isSent) listener.OnMessageSent(channel, message, byteSize);
                else listener.OnMessage(channel, message, byteSize);
            }
            catch (Exception e)
            {
                Logger.Error("Caught exception at MessageChannelListener.OnMessage " + e);
            }
        }
    }
}
