using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Velmor.Desktop.Drive;

/// <summary>What a frame costs the main thread without drawing, and what it allocates.</summary>
static class FrameTiming
{
    internal static JsonObject Measure(Client client, int frames)
    {
        var times = new double[frames];
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            client.StepFrame(draw: false);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Array.Sort(times);
        return new JsonObject
        {
            ["medianMs"] = Math.Round(times[frames / 2], 3),
            ["p99Ms"] = Math.Round(times[(int)(frames * 0.99)], 3),
            ["bytesPerFrame"] = allocated / frames,
        };
    }
}
