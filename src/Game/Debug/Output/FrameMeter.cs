using System.Collections;
using System.Diagnostics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Tells a meter which shares of its time a frame takes, first for the game's steps and then for the picture.</summary>
public sealed class FrameMeter : Component
{
    [Setting] ProfilingMeter meter = null!;

    long start;
    long stepsEnd;

    protected override void OnEnabled() => StartRoutine(MeasurePicture());

    protected override void OnFrame() => start = Stopwatch.GetTimestamp();

    protected override void OnLateFrame()
    {
        stepsEnd = Stopwatch.GetTimestamp();
        meter.SetParameter(0, Share(start));
    }

    static float Share(long since) => (float)(Stopwatch.GetElapsedTime(since).TotalSeconds / Clock.Step);

    IEnumerator MeasurePicture()
    {
        while (true)
        {
            yield return Wait.FrameEnd;
            if (stepsEnd > 0) meter.SetParameter(1, Share(stepsEnd));
        }
    }
}
