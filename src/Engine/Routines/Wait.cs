namespace Velmor.Engine;

/// <summary>Something that a routine can wait for with <c>yield return</c>.</summary>
public interface IWaitable
{
    /// <summary>True once the routine may go on.</summary>
    bool IsDone { get; }
}

/// <summary>
/// The waits that a routine can ask for, besides null (the next frame), a nested routine, and a started <see cref="Routine"/>.
/// </summary>
public static class Wait
{
    /// <summary>Until this frame has been drawn.</summary>
    public static readonly object FrameEnd = new();

    /// <summary>Seconds of game time; they stand still in a pause.</summary>
    public static IWaitable Seconds(Clock clock, float seconds) => new ForSeconds(() => clock.Now, seconds);

    /// <summary>Seconds of real time.</summary>
    public static IWaitable RealSeconds(Clock clock, float seconds) => new ForSeconds(() => clock.RealTime, seconds);

    /// <summary>Until a condition holds; it is asked once a frame.</summary>
    public static IWaitable Until(Func<bool> condition) => new ForCondition(condition);

    sealed class ForSeconds(Func<double> now, float seconds) : IWaitable
    {
        // Sums of 1/30 fall a hair short of the whole number that was asked for.
        readonly double end = now() + seconds - 1e-4;

        public bool IsDone => now() >= end;
    }

    sealed class ForCondition(Func<bool> condition) : IWaitable
    {
        public bool IsDone => condition();
    }
}
