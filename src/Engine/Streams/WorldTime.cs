using R3;

namespace Velmor.Engine;

/// <summary>One of a world's clocks for timers of event streams; they run on the main thread, once a frame.</summary>
sealed class WorldTime(Clock clock, TimeKind kind, FrameProvider frames) : TimeProvider
{
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)Math.Round(clock.Seconds(kind) * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddTicks(GetTimestamp());

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    sealed class Timer(WorldTime time, TimerCallback callback, object? state) : ITimer, IFrameRunnerWorkItem
    {
        // Sums of 1/30 fall a hair short of the whole number that was asked for.
        const long Tolerance = TimeSpan.TicksPerMillisecond / 10;

        long due;
        TimeSpan period;
        bool isSet;
        bool isRegistered;

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            isSet = dueTime >= TimeSpan.Zero;
            due = time.GetTimestamp() + dueTime.Ticks - Tolerance;
            period = newPeriod;
            if (isSet && !isRegistered) time.Register(this);
            isRegistered |= isSet;
            return true;
        }

        public bool MoveNext(long frameCount)
        {
            if (isSet && time.GetTimestamp() >= due)
            {
                isSet = period > TimeSpan.Zero;
                due += period.Ticks;
                callback(state);
            }
            return isRegistered = isSet;
        }

        public void Dispose() => isSet = false;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }

    void Register(IFrameRunnerWorkItem item) => frames.Register(item);
}
