using Velmor.Boundary.Core;
using Velmor.Game.Foundation;
using static Velmor.Game.Actors.DynamicAnimationController;
using static Velmor.Game.CoreBridge.NativeUtility;

namespace Velmor.Game.Actors;

/// <summary>The stretch of a clip that plays, in its seconds. Backwards the speed is below 0 and the end before the start.</summary>
readonly record struct PlayRange(float Start, float End, float Speed, bool Loops)
{
    /// <summary>The core leaves a frame open.</summary>
    const int Unset = -1;

    public float Length => MathF.Abs(End - Start);

    /// <summary>It shows a single pose.</summary>
    public bool IsHeld => MathUtils.Approximately(Start, End);

    /// <summary>What the core's request means for a clip of this length in a slot with these flags.</summary>
    public static PlayRange Of(in StartAnimationParam request, float clipLength, LoadFlag flags)
    {
        var speed = CalcPlaySpeed(request, clipLength, flags);
        var start = CalcPlayStartTime(request, clipLength, speed);
        var range = new PlayRange(start, CalcPlayEndTime(request, clipLength, start, speed), speed, Loops: false);
        return range with { Loops = request.loop != 0 && (flags & LoadFlag.LOAD_ANIM_FLAG_LAST) == 0 && !range.IsHeld };
    }

    /// <summary>Some slots only know forwards and backwards.</summary>
    public static float Allowed(float speed, LoadFlag flags)
    {
        if ((flags & LoadFlag.LOAD_ANIM_FLAG_SPEED1) == 0) return speed;
        return speed < 0 ? -1 : 1;
    }

    public bool IsAtEnd(float time) => Speed > 0 ? time >= End - ANIME_FPS_EPSILON : time <= End + ANIME_FPS_EPSILON;

    /// <summary>
    /// Where to go instead of a step: around to the start, or to a hold just inside the end; null when the step is fine. A
    /// loop goes around in the frame after it has reached its end.
    /// </summary>
    public float? Correct(float now, float step)
    {
        const float inside = ANIME_FPS_EPSILON / 2;
        if (step is not (> 0 or < 0)) return null;
        if (Loops && IsAtEnd(now)) return Start + (now + step - End);
        if (step > 0) return !Loops && IsAtEnd(now + step) ? End - inside : null;
        return now + step < End + ANIME_FPS_EPSILON ? End + inside : null;
    }

    static float CalcPlaySpeed(in StartAnimationParam request, float clipLength, LoadFlag flags)
    {
        var isReversed = request.endFrame != Unset && request.endFrame < request.startFrame && request.speed > 0;
        var speed = Allowed(isReversed ? -request.speed : request.speed, flags);
        return request.totalFrame >= 1 ? speed * (clipLength / frameToTime(request.totalFrame)) : speed;
    }

    static float CalcPlayStartTime(in StartAnimationParam request, float clipLength, float speed)
    {
        if (request.startFrame == Unset) return speed < 0 ? clipLength : 0;
        var start = frameToTime(request.startFrame);
        return speed > 0 && start > clipLength || speed < 0 && start < 0 ? Wrapped(start, clipLength) : start;
    }

    static float CalcPlayEndTime(in StartAnimationParam request, float clipLength, float start, float speed)
    {
        if (request.endFrame == Unset) return speed < 0 ? 0 : clipLength;
        var end = frameToTime(request.endFrame);
        var isOutside = start <= end ? end > clipLength : end < 0;
        return isOutside ? Wrapped(end, clipLength) : end;
    }

    static float Wrapped(float time, float clipLength)
    {
        if (clipLength <= 0) return 0;
        return time < 0 ? clipLength - -time % clipLength : time % clipLength;
    }
}
