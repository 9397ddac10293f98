using System.Diagnostics;

namespace Velmor.Engine;

/// <summary>
/// Brings new assets to the drawing device ahead of their first use, a little in every frame, so that no frame is held up;
/// all at once where frames wait for such work anyway.
/// </summary>
sealed class Preparation(IDrawingDevice device, BackgroundWork work)
{
    readonly Queue<DrawingAsset> waiting = [];

    internal float MillisecondsAFrame { get; set; } = 3;

    internal bool IsBusy => waiting.Count > 0;

    internal void Add(DrawingAsset asset)
    {
        if (device.Kind != DrawingDeviceKind.None) waiting.Enqueue(asset);
        else asset.OnPrepared();
    }

    internal void GoOn()
    {
        var start = Stopwatch.GetTimestamp();
        while (waiting.TryPeek(out var asset)
            && (work.FramesWait || Stopwatch.GetElapsedTime(start).TotalMilliseconds < MillisecondsAFrame))
        {
            if (!asset.IsDestroyed && !device.Prepare(asset)) continue;
            waiting.Dequeue();
            asset.OnPrepared();
        }
    }
}
