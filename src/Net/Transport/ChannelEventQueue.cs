using System.Collections.Concurrent;
using Velmor.Net.Logging;

namespace Velmor.Net.Transport;

/// <summary>Hands the events of a processor's channels from the socket threads to the thread that calls Process.</summary>
public sealed class ChannelEventQueue
{
    static readonly Logger Logger = Logger.GetLogger(nameof(ChannelEventQueue));

    readonly ConcurrentQueue<Action> events = new();
    bool isStopped;

    /// <summary>Keeps the event for <see cref="Process"/> if the channel's configuration asks for it, else delivers it at once.</summary>
    public void NowOrDelay(SocketChannelConfig? config, Action deliver)
    {
        if (config is { EventQueue: true })
        {
            events.Enqueue(deliver);
            return;
        }
        try
        {
            deliver();
        }
        catch (Exception e)
        {
            // Nobody stands above a socket thread to hear of it.
            Logger.Error("Caught exception at channel listener " + e);
        }
    }

    /// <summary>Delivers what is queued, oldest first, and what is added meanwhile.</summary>
    public void Process()
    {
        while (!isStopped && events.TryDequeue(out var deliver)) deliver();
    }

    /// <summary>Delivers nothing any more, not even the rest of a <see cref="Process"/> that is under way.</summary>
    public void Stop() => isStopped = true;
}
