using System.Diagnostics;
using Velmor.Engine;

namespace Velmor.Desktop;

/// <summary>Lets thirty frames a second pass, and notices when the machine has slept.</summary>
/// <param name="followScreen">Tells the seconds from one frame to the next, by whether frames have been in time for a while.</param>
public sealed class FramePacer(Func<bool, double>? followScreen = null)
{
    /// <summary>A frame this late, in seconds, was not slow: the whole program stood still.</summary>
    const double Suspension = 10;

    /// <summary>After so many frames in time the next ones most likely are, too.</summary>
    const int SteadyFrames = 150;

    readonly Stopwatch watch = Stopwatch.StartNew();
    double next;
    DateTime start = DateTime.UtcNow;
    int framesInTime;
    int steadyFrames = SteadyFrames;

    /// <summary>Waits for the next frame's moment. True when frames really stopped for seconds before it.</summary>
    public bool Wait()
    {
        var late = Take(watch.Elapsed.TotalSeconds);
        if (late < 0) Thread.Sleep(TimeSpan.FromSeconds(-late));
        return late > Suspension;
    }

    /// <summary>Takes the next frame's turn, and answers how many seconds it is late; below 0 it has to wait.</summary>
    /// <param name="now">In seconds since the first frame could begin.</param>
    public double Take(double now)
    {
        var late = now - next;
        if (late > Clock.Step / 2) Stumble();
        else framesInTime++;
        var step = followScreen?.Invoke(framesInTime > steadyFrames) ?? Clock.Step;
        // After a slow frame the following ones come no faster than thirty a second.
        next = Math.Max(next, now - Clock.Step) + step;
        return late;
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

    // Some screens don't keep the rate that they tell, as those with a variable one. There frames are late soon after each time they begin
    // to follow it, so that happens ever more seldom.
    void Stumble()
    {
        if (framesInTime > steadyFrames) steadyFrames = framesInTime - steadyFrames < SteadyFrames / 2 ? steadyFrames * 2 : SteadyFrames;
        framesInTime = 0;
    }
}
