/*
 * Draws figures on the managed heap as text, taken anew in each OnGui while the panel is shown.
 * Measure notices a collection by a changed count and records when it came, how long that frame
 * took and how large the heap was before it.
 */
using Velmor.Engine;

namespace Velmor.Game.Debug;

/// <summary>What the managed memory does: its size, its growth, and how often it is collected.</summary>
public sealed class TestAllocationStats : GuiPanel
{
    const double RateInterval = 0.3;
    const float Million = 1_000_000;

    [Setting] bool showFPS;

    double lastCollect;
    int lastCollectNum;
    double delta;
    double lastDeltaTime;
    double lastFrame;
    long allocRate;
    long lastAllocMemory;
    /// <summary>
    /// Lets the very first measurement pass the interval check.
    /// </summary>
    double lastAllocSet = double.NegativeInfinity;
    long allocMem;
    long collectAlloc;
    long peakAlloc;

    [Setting] public bool show { get; set; } = true;

    /// <summary>
    /// One step back, so that the first frame time after enabling isn't the whole time since the
    /// start or the last use.
    /// </summary>
    protected override void OnEnabled() => lastFrame = World.Clock.RealTime - Clock.Step;

    protected override void OnGui(Gui gui)
    {
        var now = World.Clock.RealTime;
        var frameTime = now - lastFrame;
        // Kept up while hidden, or the first frame shown would seem very long.
        lastFrame = now;
        if (!show) return;
        Measure(now, frameTime);
        FormattableString[] lines =
        [
            $"Currently allocated   {allocMem / Million:0}mb",
            $"Peak allocated   {peakAlloc / Million:0}mb (last collect {collectAlloc / Million:0} mb)",
            $"Allocation rate   {allocRate / Million:0.0}mb",
            $"Collection frequency   {delta:0.00}s",
            $"Last collect delta   {lastDeltaTime:0.000}s ({1 / lastDeltaTime:0.0} fps)",
        ];
        foreach (var line in lines) gui.Label(FormattableString.Invariant(line));
        if (showFPS) gui.Label(FormattableString.Invariant($"{1 / frameTime:0.0} fps"));
    }

    void Measure(double now, double frameTime)
    {
        if (GC.CollectionCount(0) != lastCollectNum)
        {
            // This has to precede the new reading below: allocMem still holds the size from before
            // the collection.
            lastCollectNum = GC.CollectionCount(0);
            (delta, lastCollect) = (now - lastCollect, now);
            (lastDeltaTime, collectAlloc) = (frameTime, allocMem);
        }
        allocMem = GC.GetTotalMemory(forceFullCollection: false);
        peakAlloc = Math.Max(peakAlloc, allocMem);
        if (now - lastAllocSet <= RateInterval) return;
        // A heap that shrank says nothing of allocation, so the former figure stays.
        if (allocMem >= lastAllocMemory) allocRate = allocMem - lastAllocMemory;
        (lastAllocMemory, lastAllocSet) = (allocMem, now);
    }
}
