using System.Diagnostics;

namespace Velmor.Engine;

/// <summary>
/// The time of a run. Game time advances exactly 1/30 s a frame, however long the frame took; real time is the machine's
/// in a window, and follows the frames in a run without one.
/// </summary>
public sealed class Clock(ITimeSource realTime)
{
    /// <summary>Frames a second.</summary>
    public const int FrameRate = 30;

    /// <summary>Seconds of game time in one frame.</summary>
    public const float Step = 1f / FrameRate;

    /// <summary>How fast game time runs: 0 stops animation, physics and game-time waits, but not the frame hooks.</summary>
    public float Scale { get; set; } = 1f;

    /// <summary>Frames since the run began; the first frame is 1.</summary>
    public int Frame { get; private set; }

    /// <summary>Game seconds of this frame: 1/30 times the scale, and exactly 0 in a pause.</summary>
    public float Delta => Step * Scale;

    /// <summary>Game seconds since the run began.</summary>
    public double Now { get; private set; }

    /// <summary>Frame time that ignores the scale: for what goes on in a pause.</summary>
    public double UnscaledNow => Frame / (double)FrameRate;

    /// <summary>Real seconds since the run began.</summary>
    public double RealTime => realTime.Seconds;

    /// <summary>Seconds since the run began on one of the clocks.</summary>
    public double Seconds(TimeKind kind) => kind switch
    {
        TimeKind.Game => Now,
        TimeKind.Unscaled => UnscaledNow,
        _ => RealTime,
    };

    internal void Advance()
    {
        Frame++;
        Now += Delta;
        realTime.FrameBegins(Frame);
    }
}

/// <summary>Where real time comes from.</summary>
public interface ITimeSource
{
    /// <summary>Seconds since the run began.</summary>
    double Seconds { get; }

    /// <summary>Told once a frame, before anything else runs.</summary>
    void FrameBegins(int frame);
}

/// <summary>The machine's own clock.</summary>
public sealed class MachineTime : ITimeSource
{
    readonly Stopwatch watch = Stopwatch.StartNew();

    public double Seconds => watch.Elapsed.TotalSeconds;

    public void FrameBegins(int frame) { }
}

/// <summary>A clock that the frames drive: thirty of them are a second, so the same run gives the same result.</summary>
public sealed class FrameTime : ITimeSource
{
    public double Seconds { get; private set; }

    public void FrameBegins(int frame) => Seconds = frame / (double)Clock.FrameRate;
}
