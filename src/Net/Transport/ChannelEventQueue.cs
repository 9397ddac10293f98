using System.Collections.Concurrent;
using System.Diagnostics;

namespace Velmor.Net.Transport;

/// <summary>Hands the events of a processor's channels from the socket threads to the thread that calls Process.</summary>
sealed class ChannelEventQueue
{
    /// <summary>This many events are delivered however long they take.</summary>
    const int FewEvents = 16;

    /// <summary>A peer who never stops talking must not keep the frame from ending.</summary>
    static readonly TimeSpan TimeSlice = TimeSpan.FromMilliseconds(50);

    readonly ConcurrentQueue<Action> events = new();
    bool isStopped;

    /// <summary>How the events of a channel with this configuration get here; null when they are delivered at once.</summary>
    public Action<Action>? DispatchFor(SocketChannelConfig config) => config.EventQueue ? events.Enqueue : null;

    /// <summary>Keeps the event for <see cref="Process"/> if the configuration asks for it, else delivers it at once.</summary>
    public void NowOrDelay(SocketChannelConfig config, Action deliver)
    {
        if (config.EventQueue) events.Enqueue(deliver);
        else deliver();
    }

    /// <summary>Delivers what is queued, oldest first, and what is added meanwhile. In a flood the rest waits for the next call.</summary>
    public void Process()
    {
        var start = Stopwatch.GetTimestamp();
        for (var delivered = 1; !isStopped && events.TryDequeue(out var deliver); delivered++)
        {
            deliver();
            if (delivered >= FewEvents && Stopwatch.GetElapsedTime(start) > TimeSlice) return;
        }
    }

    /// <summary>Delivers nothing any more, not even the rest of a <see cref="Process"/> that is under way.</summary>
    public void Stop() => isStopped = true;
}
