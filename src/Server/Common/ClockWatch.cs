namespace Velmor.Server.Common;

/// <summary>Notices when somebody sets the machine's clock. That it has slept looks the same, and no wait goes on meanwhile.</summary>
sealed class ClockWatch(TimeProvider time)
{
    /// <summary>In seconds. Of smaller steps no wait gets noticeably longer.</summary>
    const int LeastStep = 20;

    readonly long start = time.GetTimestamp();
    DateTimeOffset origin = time.GetUtcNow();

    /// <summary>The seconds by which the clock has been set ahead since that was last followed; 0 while it just goes on.</summary>
    public long Step
    {
        get
        {
            var step = (long)(time.GetUtcNow() - time.GetElapsedTime(start) - origin).TotalSeconds;
            return Math.Abs(step) < LeastStep ? 0 : step;
        }
    }

    public void Follow(long step) => origin += TimeSpan.FromSeconds(step);
}
