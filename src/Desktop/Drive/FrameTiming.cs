using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Velmor.Desktop.Drive;

/// <summary>What frames cost the main thread, and what they allocate.</summary>
sealed class FrameTiming
{
    readonly List<double> times = [];
    long allocated;

    internal int Frames => times.Count;

    internal void Step(Client client, bool draw)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        client.StepFrame(draw);
        var time = Stopwatch.GetElapsedTime(start);
        allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        times.Add(time.TotalMilliseconds);
    }

    internal JsonObject Report()
    {
        times.Sort();
        return new JsonObject
        {
            ["medianMs"] = Math.Round(times[Frames / 2], 3),
            ["p99Ms"] = Math.Round(times[(int)(Frames * 0.99)], 3),
            ["bytesPerFrame"] = allocated / Frames,
        };
    }
}
