namespace Velmor.Engine;

/// <summary>A place in a clip that moves with time. It isn't wrapped, so that it also tells how often the clip has run.</summary>
struct Playhead(float start)
{
    // The frame that sets a place shows that place and moves on only in the next.
    bool justSet = true;
    // Events are told up to here.
    float told = start;
    bool tellsFirst = true;

    /// <summary>Seconds of the clip.</summary>
    internal float Time { get; private set; } = start;

    /// <summary>Goes on by some seconds of the clip and reports the events on the way.</summary>
    internal void Advance(float seconds, AnimationClip? clip, SceneObject node, ClipEvents events)
    {
        if (!justSet) Time += seconds;
        if (clip is not null) events.Collect(clip, node, told, Time, tellsFirst);
        told = Time;
        justSet = false;
        tellsFirst = false;
    }

    /// <summary>
    /// Moves to another place. Events in between are passed over, unless the way is no longer than this frame's usual step:
    /// then it only corrects that step, and its events are told.
    /// </summary>
    internal void Seek(float to, float usualStep)
    {
        var way = to - Time;
        var corrects = !tellsFirst && way * usualStep >= 0f && MathF.Abs(way) <= MathF.Abs(usualStep) * 1.01f;
        if (!corrects) (told, tellsFirst) = (to, true);
        Time = to;
        justSet = true;
    }
}
