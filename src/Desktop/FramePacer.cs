using System.Diagnostics;
using Velmor.Engine;

namespace Velmor.Desktop;

/// <summary>Lets thirty frames a second pass, and notices when the machine has slept.</summary>
sealed class FramePacer
{
    /// <summary>A frame this late, in seconds, was not slow: the whole program stood still.</summary>
    const double Suspension = 10;

    readonly Stopwatch watch = Stopwatch.StartNew();
    double next;
    DateTime start = DateTime.UtcNow;

    /// <summary>Waits for the next frame's moment. True when frames really stopped for seconds before it.</summary>
    public bool Wait()
    {
        var now = watch.Elapsed.TotalSeconds;
        var late = now - next;
        if (late < 0) Thread.Sleep(TimeSpan.FromSeconds(-late));

        // After a slow frame the following ones come no faster than thirty a second.
        next = Math.Max(next, now - Clock.Step) + Clock.Step;
        return late > Suspension;
    }

    /// <summary>
    /// Whether the time of day has run ahead of the watch since the last call. On Linux and macOS the watch sleeps with the machine.
    /// </summary>
    public bool HasSlept()
    {
        var former = start;
        start = DateTime.UtcNow - watch.Elapsed;
        return (start - former).TotalSeconds > Suspension;
    }
}
