using Velmor.Engine;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Map;

/// <summary>A part of a clip, in seconds. It runs backwards when it starts behind its end.</summary>
readonly record struct ClipRange(float Start, float End)
{
    // So that a length of exactly this many frames doesn't lose its last one to rounding.
    const float Tolerance = 0.0001f;

    public bool IsBackwards => Start > End;

    /// <summary>With the first and the last: a second has 31.</summary>
    public static int FrameLength(AnimationClip clip) => NativeUtility.timeToFrame(clip.Length + Tolerance) + 1;

    /// <summary>One frame too many is forgiven; a part wholly behind the clip counts from its beginning.</summary>
    public static ClipRange Of(AnimationClip clip, int startFrame, int endFrame, out bool wasBehind)
    {
        var length = FrameLength(clip);
        if (startFrame == length + 1) startFrame = length;
        if (endFrame == length + 1) endFrame = length;
        wasBehind = startFrame >= length && endFrame > length;
        if (wasBehind) (startFrame, endFrame) = (startFrame % length, endFrame % length);
        return new(Seconds(clip, startFrame), Seconds(clip, endFrame));
    }

    public void PlayOn(ClipPlayer player, float speed)
    {
        player.Speed = IsBackwards ? -speed : speed;
        player.Duration = MathF.Max(Start, End);
        player.Time = Start;
        player.Resume();
    }

    /// <summary>Never true for a range that is not a number.</summary>
    public bool IsOver(float time) => IsBackwards ? time <= End : time >= End;

    /// <summary>Begins the next round with its first step: its start is the pose that the end has just shown.</summary>
    public void Repeat(ClipPlayer player) =>
        player.Time = Math.Clamp(Start + player.Speed * player.World.Clock.Delta, MathF.Min(Start, End), MathF.Max(Start, End));

    public void HoldEnd(ClipPlayer player)
    {
        player.Time = End;
        player.Speed = 0;
    }

    static float Seconds(AnimationClip clip, int frame) => Math.Clamp(NativeUtility.frameToTime(frame), 0, clip.Length);
}
