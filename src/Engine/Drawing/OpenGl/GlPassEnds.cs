using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>
/// Mesa's software driver frees the lock by which it knows that a pass has ended, even while the last of its threads still unlocks
/// it. On a busy machine that damages the C heap, and the game dies later, anywhere. The lock of an end that is held here stays.
/// </summary>
sealed class GlPassEnds(GL gl)
{
    /// <summary>More than a frame has, unless it copies many pictures.</summary>
    const int Most = 128;

    const ulong NoTimeout = ulong.MaxValue;

    readonly List<nint> ends = [];

    /// <summary>To be called after each pass, before anything is drawn elsewhere.</summary>
    internal void Keep()
    {
        if (ends.Count == Most) Release();
        ends.Add(gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
    }

    /// <summary>Once the frame is shown this takes no time, as all its passes have ended.</summary>
    internal void Release()
    {
        foreach (var end in ends)
        {
            // This goes through the lock; a question for the state would not.
            gl.WaitSync(end, SyncBehaviorFlags.None, NoTimeout);
            gl.DeleteSync(end);
        }
        ends.Clear();
    }
}
