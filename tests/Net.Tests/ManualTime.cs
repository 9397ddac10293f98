/*
 * Keeps time as a count of milliseconds and fires its timers on the thread that calls Advance.
 * CreateTimer adds a timer to the list, Change sets when it is due, and Advance looks at the list
 * after each millisecond.
 */
namespace Velmor.Net.Tests;

/// <summary>A clock that stands still until the test moves it. Timers fire during <see cref="Advance"/>.</summary>
sealed class ManualTime : TimeProvider
{
    readonly List<Timer> timers = [];
    long milliseconds;

    /// <summary>
    /// At 1000 ticks a second a timestamp is the millisecond count itself.
    /// </summary>
    public override long TimestampFrequency => 1000;

    /// <summary>How much too early the system's timers fire.</summary>
    public int Earliness { get; set; }

    public override long GetTimestamp() => milliseconds;

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddMilliseconds(milliseconds);

    /// <summary>
    /// The period is not used: a timer fires once and then rests until Change is called again.
    /// </summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, () => callback(state));
        timers.Add(timer);
        timer.Change(dueTime, period);
        return timer;
    }

    public void Advance(int duration)
    {
        // Goes in single milliseconds, so that a timer set by a callback can still fire at its own
        // time within the same call.
        for (var i = 0; i < duration; i++)
        {
            milliseconds++;
            // Works on a copy, because a callback may create or dispose timers and so change the
            // list.
            foreach (var timer in timers.ToArray()) timer.FireIfDue();
        }
    }

    sealed class Timer(ManualTime time, Action fire) : ITimer
    {
        long due = long.MaxValue;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            // A negative time, such as the infinite one, switches the timer off. Otherwise it is
            // due at least 1 ms ahead: at 100, a due time of 50 with an Earliness of 20 gives 130.
            due = dueTime < TimeSpan.Zero
                ? long.MaxValue
                : time.milliseconds + Math.Max(1, (long)dueTime.TotalMilliseconds - time.Earliness);
            return true;
        }

        public void FireIfDue()
        {
            if (due <= time.milliseconds)
            {
                // Cleared before the callback, which may call Change; clearing afterwards would
                // wipe out the new time.
                due = long.MaxValue;
                fire();
            }
        }

        public void Dispose() => time.timers.Remove(this);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
