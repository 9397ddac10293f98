using System.Diagnostics;
using Velmor.Engine;

namespace Velmor.Desktop;

/// <summary>Lets thirty frames a second pass, and notices when the machine has slept.</summary>
/// <param name="window">Its screen may ask for a slightly slower pace.</param>
sealed class FramePacer(SdlWindow? window = null)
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
        var now = watch.Elapsed.TotalSeconds;
        var late = now - next;
        if (late < 0) Thread.Sleep(TimeSpan.FromSeconds(-late));

        if (late > Clock.Step / 2) Stumble();
        else framesInTime++;
        var step = window?.FollowScreen(isSteady: framesInTime > steadyFrames) ?? Clock.Step;
        // After a slow frame the following ones come no faster than thirty a second.
        next = Math.Max(next, now - Clock.Step) + step;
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

    // Some screens don't keep the rate that they tell, as those with a variable one. There frames are late soon after each time they begin
    // to follow it, so that happens ever more seldom.
    void Stumble()
    {
        if (framesInTime > steadyFrames) steadyFrames = framesInTime - steadyFrames < SteadyFrames ? steadyFrames * 2 : SteadyFrames;
        framesInTime = 0;
    }
}
