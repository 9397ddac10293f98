/*
 * Copies the target once per request, logs the elapsed milliseconds and the growth of the managed
 * heap, and destroys the copy in the same frame.
 */
using System.Diagnostics;
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>Logs, when it is asked to, what one copy of a template costs in time and memory.</summary>
public sealed class ResourceMeasurement : Component
{
    const float Kilo = 1024;

    [Setting] SceneObject targetObject = null!;

    [Setting] public bool isMeasurement { get; set; }

    protected override void OnFrame()
    {
        if (!isMeasurement) return;
        // Cleared before the work, so one request gives one measurement even if copying throws.
        isMeasurement = false;
        var stopwatch = Stopwatch.StartNew();
        var before = GC.GetTotalMemory(forceFullCollection: false);
        var copy = World.Copy(targetObject);
        // A collection during the copy can make this negative.
        var kilobytes = (GC.GetTotalMemory(forceFullCollection: false) - before) / Kilo;
        World.Log.Info(FormattableString.Invariant(
            $"{copy.Name} [Instantiate : {stopwatch.ElapsedMilliseconds}ms    Memory : {kilobytes:F2}KB : {kilobytes / Kilo:F2}MB"));
        copy.DestroyNow();
    }
}
