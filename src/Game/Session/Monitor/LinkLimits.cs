using Velmor.Engine;

namespace Velmor.Game.Session;

/// <summary>When the link to a room counts as bad. Times are in seconds, round trips in milliseconds.</summary>
public sealed class LinkLimits
{
    /// <summary>The length of one sample.</summary>
    [Setting] public float checkInterval = 1.5f;

    [Setting] public float timeWithoutInput = 240;

    /// <summary>How long there may be too few frames. After half of it the link is delayed.</summary>
    [Setting] public float timeWithoutSync = 10;

    /// <summary>How long round trips may be too slow. After half of it the link is delayed.</summary>
    [Setting] public float timeWithoutSyncRtt = 22;

    /// <summary>Round trips are too slow from <see cref="pingLimit"/> on, and until they are back at this.</summary>
    [Setting] public int pingTolerance = 2400;

    [Setting] public int pingLimit = 2800;

    /// <summary>Once a sample had <see cref="fpsLimit"/> frames or fewer, the rate counts as too low until it is back at this.</summary>
    [Setting] public int fpsTolerance = 15;

    [Setting] public int fpsLimit = 10;
}
