using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>A map object that moves by a clip, like a door or a lift: forwards or backwards, once or over and over.</summary>
public class MOAnimation : MOPlayableBehaviour<MOAnimation>
{
    [Setting]
    public AnimationClip? Clip
    {
        get;
        set
        {
            field = value;
            Animator?.Clip = value;
        }
    }

    /// <summary>Lets the clip go on in a pause.</summary>
    [Setting] public bool UsesUnscaledTime { get; set; }

    /// <summary>What plays the clip; there from the object's creation on.</summary>
    public ClipPlayer? Animator { get; private set; }

    ClipRange Range => new(StartTime, EndTime);

    public void SetClip(AnimationClip? clip) => Clip = clip;

    /// <summary>Plays the whole clip, and obeys the core from now on.</summary>
    public override MOAnimation Play()
    {
        IsRefuseOrvel = false;
        if (Clip.Exists()) Play(0, ClipRange.FrameLength(Clip), Speed, IsLoop);
        return this;
    }

    /// <summary>Asking again for what is playing changes nothing, not even whether it loops.</summary>
    public void Play(int startFrame, int endFrame, float speed, bool isLoop)
    {
        if (!Clip.Exists() || IsRefuseOrvel || Animator is null) return;
        var range = ClipRange.Of(Clip, startFrame, endFrame, out _);
        if (range == Range && speed == Speed) return;
        (StartTime, EndTime) = range;
        Speed = speed;
        IsLoop = isLoop;
        range.PlayOn(Animator, speed);
    }

    public override void OnGimmickUpdate()
    {
        if (IsRefuseOrvel || !Clip.Exists() || !Animator.Exists()) return;
        ElaspedTime = Animator.Time;
        if (Speed == 0 || !Range.IsOver(ElaspedTime)) return;
        if (IsLoop) Range.Repeat(Animator);
        else Finish(Animator);
    }

    protected override void OnCreated()
    {
        Animator = Owner.GetOrAdd<ClipPlayer>();
        Animator.Clip = Clip;
        Animator.UsesUnscaledTime = UsesUnscaledTime;
        if (!IsLoop) Animator.Duration = Clip?.Length;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (IsPlayAutomatically) Animator?.Resume();
    }

    protected override void OnDestroyed() => Animator.OrNull()?.Stop();

    // With its speed at 0 the same command is no repetition any more, and plays again.
    void Finish(ClipPlayer player)
    {
        Range.HoldEnd(player);
        Speed = 0;
    }
}
