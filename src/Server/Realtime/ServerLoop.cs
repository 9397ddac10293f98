using System.Collections.Concurrent;
using System.Diagnostics;
using Velmor.Net.Logging;

namespace Velmor.Server.Realtime;

/// <summary>Runs everything that a server does, one thing after the other, so that nothing in it needs a lock.</summary>
sealed class ServerLoop : IDisposable
{
    static readonly Logger Logger = Logger.GetLogger(nameof(ServerLoop));

    readonly BlockingCollection<Action> posted = [];
    readonly PriorityQueue<Action, (TimeSpan Due, long Order)> scheduled = new();
    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly Thread thread;
    long order;

    public ServerLoop()
    {
        thread = new Thread(Run) { IsBackground = true, Name = "server loop" };
        thread.Start();
    }

    public bool HasEnded => posted.IsAddingCompleted;

    /// <summary>Runs an action as soon as its turn comes. From any thread.</summary>
    public void Post(Action action)
    {
        try
        {
            posted.Add(action);
        }
        catch (InvalidOperationException)
        {
            // The server has ended; nobody minds what its sockets still have to say.
        }
    }

    /// <summary>Runs an action later. Only from within the loop.</summary>
    public void Schedule(TimeSpan delay, Action action) => scheduled.Enqueue(action, (clock.Elapsed + delay, order++));

    public void Dispose()
    {
        posted.CompleteAdding();
        thread.Join();
    }

    void Run()
    {
        while (!posted.IsCompleted)
        {
            if (posted.TryTake(out var action, TimeUntilNextScheduled())) Guard(action);
            while (scheduled.TryPeek(out action, out var when) && when.Due <= clock.Elapsed)
            {
                scheduled.Dequeue();
                Guard(action);
            }
        }
    }

    int TimeUntilNextScheduled() => scheduled.TryPeek(out _, out var when)
        ? (int)Math.Clamp(Math.Ceiling((when.Due - clock.Elapsed).TotalMilliseconds), 0, int.MaxValue)
        : Timeout.Infinite;

    /// <summary>One client's trouble must not end the server for all.</summary>
    static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Logger.Error(e.ToString());
        }
    }
}
