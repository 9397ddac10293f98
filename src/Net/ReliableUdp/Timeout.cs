using Velmor.Net.Logging;

namespace Velmor.Net.ReliableUdp;

/// <summary>A one-shot timer that can be armed again and cancelled. Its callback runs on a thread-pool thread.</summary>
public sealed class Timeout
{
    static readonly Logger Logger = Logger.GetLogger(nameof(Timeout));

    static readonly TimeSpan Never = System.Threading.Timeout.InfiniteTimeSpan;

    readonly TimeProvider time;
    readonly Lock thisLock = new();
    readonly ITimer timer;
    Action? callback;
    long armedAt;
    int dueTime;

    /// <summary>Calls back once, after <paramref name="dueTime"/> milliseconds.</summary>
    public Timeout(Action callback, int dueTime, TimeProvider? time = null)
    {
        this.callback = callback;
        this.time = time ?? TimeProvider.System;
        timer = this.time.CreateTimer(_ => Fire(), null, Never, Never);
        Change(dueTime);
    }

    /// <summary>Starts the wait again, with a new length.</summary>
    public void Change(int dueTime)
    {
        lock (thisLock)
        {
            this.dueTime = dueTime;
            armedAt = time.GetTimestamp();
            Arm(TimeSpan.FromMilliseconds(dueTime));
        }
    }

    /// <summary>Ends the timer for good. A callback that has already begun runs to its end.</summary>
    public void Cancel()
    {
        lock (thisLock)
        {
            callback = null;
            timer.Dispose();
        }
    }

    void Fire()
    {
        Action? due;
        lock (thisLock)
        {
            // Too early: left over from before a change, or a coarse system timer. Either way the rest is still to wait.
            var rest = TimeSpan.FromMilliseconds(dueTime) - time.GetElapsedTime(armedAt);
            if (rest > TimeSpan.Zero)
            {
                Arm(TimeSpan.FromMilliseconds(Math.Ceiling(rest.TotalMilliseconds)));
                return;
            }
            due = callback;
        }
        try
        {
            due?.Invoke();
        }
        catch (Exception e)
        {
            // Nobody stands above a timer: what escapes here ends the process.
            Logger.Error("Caught exception in timer callback " + e);
        }
    }

    void Arm(TimeSpan delay) => timer.Change(delay, Never);
}
