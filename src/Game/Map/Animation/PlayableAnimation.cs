/*
 * Plays a range of a clip through the ClipPlayer on the same object. PlayByFrame turns frames into
 * seconds and calls Play, which remembers range and speed and starts the player. OnFrame then
 * watches the player's time to loop or hold the end.
 */
using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Plays a clip on an object of an older map. It never plays the same range twice in a row.</summary>
public sealed class PlayableAnimation : Component
{
    [Setting] public AnimationClip? clip;
    [Setting] public bool playAutomatically = true;

    ClipPlayer animator = null!;
    /// <summary>
    /// Comparisons with NaN are false, so OnFrame leaves the player alone until the first Play.
    /// </summary>
    ClipRange range = new(float.NaN, float.NaN);
    float nowSpeed = float.NaN;
    bool isLoop;

    public void SetClip(AnimationClip? clip)
    {
        this.clip = clip;
        animator?.Clip = clip;
    }

    public void PlayByFrame(int startFrame, int endFrame, float speed, bool isLoop)
    {
        if (!clip.Exists()) return;
        // A one-second clip has 31 frames: 40 to 50 lies behind it and wraps to 9 to 19, which
        // still plays.
        var (start, end) = ClipRange.Of(clip, startFrame, endFrame, out var wasBehind);
        if (wasBehind)
            World.Log.Warning($"{Owner.Name}: playBgModel()に設定している再生フレームが、AnimationClipの時間を超えています。確認して可能ならば、修正してください");
        Play(start, end, speed, isLoop);
    }

    /// <summary>Start and end are seconds.</summary>
    public void Play(float start, float end, float speed, bool loop)
    {
        // The loop flag isn't compared, so a call that changes only it is dropped.
        if (!clip.Exists() || !animator.Exists() || range == new ClipRange(start, end) && speed == nowSpeed) return;
        World.Log.Info($"PlayAnim: {Owner.Name} time {start}, {end}, {speed}");
        range = new(start, end);
        nowSpeed = speed;
        isLoop = loop;
        range.PlayOn(animator, speed);
    }

    protected override void OnCreated()
    {
        animator = Owner.GetOrAdd<ClipPlayer>();
        animator.Clip = clip;
    }

    protected override void OnStarted()
    {
        if (playAutomatically) animator.Resume();
    }

    // Forwards the player stops by itself.
    protected override void OnFrame()
    {
        // From 2 to 1 seconds without a loop, the time falls below 1 and is held there; the strict
        // test then stays false.
        if (isLoop && range.IsOver(animator.Time)) range.Repeat(animator);
        else if (range.IsBackwards && animator.Time < range.End) range.HoldEnd(animator);
    }

    protected override void OnDestroyed() => animator.OrNull()?.Stop();
}
