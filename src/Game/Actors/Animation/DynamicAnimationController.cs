using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.CoreBridge.NativeUtility;

namespace Velmor.Game.Actors;

/// <summary>
/// Plays a model's clips as the core asks: from numbered slots, between two frames, at any speed. It keeps the animator within
/// that range by itself, whether the clip loops or not.
/// </summary>
public sealed partial class DynamicAnimationController : Component
{
    public const int ANIMATION_COUNT_MAX = 64;

    /// <summary>Seconds before its end at which a range counts as ended.</summary>
    public const float ANIME_FPS_EPSILON = 0.00001f;

    /// <summary>The monster whose standstill begins and ends only late in the frame.</summary>
    const int LateFreezingMonster = 38;

    Animator? animator;
    Actor? actor;
    AnimationClip? nowClip;
    PlayRange range = new(0, 0, Speed: 1, Loops: false);
    RequestStatus requestStatus;
    bool isInitialized;
    bool isPlayable = true;
    bool requestedPlayable = true;
    float loopInterpTime;

    // The place in the clip before and after this frame's step.
    float oldTime;
    float nowTime;

    public enum StartAnimationResult
    {
        NoChange,
        Start,
        /// <summary>The same clip goes on, but now loops or no longer does.</summary>
        ChangeParam,
    }

    enum RequestStatus
    {
        None,
        BeginRequest,
        /// <summary>The animator has reached the state that was asked for.</summary>
        Playing,
    }

    /// <summary>The slot that plays; -1 before the first.</summary>
    public int CurrentAnimeIndex { get; private set; } = -1;

    /// <summary>A slot to start with; -1 for none.</summary>
    public int AutoPlayAnimation { get; set; } = -1;

    /// <summary>The model is the title of a place.</summary>
    public bool IsLocationTitle { get; set; }

    int CurrentStateHash => CurrentAnimeIndex < 0 ? 0 : BaseClipAnimation.stateHash[CurrentAnimeIndex];

    bool FreezesLate => actor is { ModelType: CharacterFactory.ModelType.MODEL_MON, CharacterId: LateFreezingMonster };

    /// <summary>When a clip begins, its first frame is written into the record.</summary>
    public StartAnimationResult StartAnimation(ref StartAnimationParam param)
    {
        var slot = param.bufferId;
        if (!isInitialized || !IsSlot(slot)) return StartAnimationResult.NoChange;
        if (slot == CurrentAnimeIndex && param.isForce == 0) return ChangeLoop(param.loop != 0);
        if (clips[slot] is not { } clip)
        {
            World.Log.Error($"アニメーションがありません。{Owner.Name}, anim idx = {slot}, anime name = {loadParams[slot]?.name}");
            return StartAnimationResult.NoChange;
        }
        // The blend depends on the clip that is being left.
        var blend = CalcInterpTime(param);
        Play(slot, clip, PlayRange.Of(param, clip.Length, FlagsOf(slot)), blend);
        param.startFrame = timeToFrame(range.Start);
        return StartAnimationResult.Start;
    }

    public void SetAnimationSpeed(float speed)
    {
        if (CurrentAnimeIndex >= 0) SetSpeed(PlayRange.Allowed(speed, FlagsOf(CurrentAnimeIndex)));
    }

    /// <summary>Over how many frames a loop blends into its start; below 1 it jumps.</summary>
    public void SetAnimationLoopInterp(int frame) => loopInterpTime = frame < 1 ? 0 : frameToTime(frame);

    /// <summary>Lets the motion stand still, or go on.</summary>
    public void SetPlayable(bool playable)
    {
        requestedPlayable = playable;
        if (!FreezesLate) ApplyPlayable();
    }

    public AnimationClip? GetCurrentAnimationClip() => nowClip;

    public int GetCurrentTotalFrame() => timeToFrame(range.Length);

    public int GetAnimationCurrentFrame() => (int)(WithinOneRun(animator?.CurrentState().NormalizedTime ?? 0) * GetCurrentTotalFrame());

    /// <summary>Whether the range is at its end: by the animator (mode 0), before this frame's step (1) or after it (2).</summary>
    public bool IsLoopAnim(int mode)
    {
        if (requestStatus != RequestStatus.Playing || ClipTime() is not { } time || animator!.IsInTransition()) return false;
        return mode switch
        {
            0 => range.IsAtEnd(time),
            1 => range.IsAtEnd(oldTime),
            2 => range.IsAtEnd(nowTime),
            _ => false,
        };
    }

    public bool IsSkyvoParasiteAnimeFinish() => IsLoopAnim(1);

    public bool IsLoopEnd(float targetTime, float timeOffset) => range.IsAtEnd(targetTime);

    protected override void OnCreated()
    {
        IsLocationTitle = Owner.Name.StartsWith('l');
        actor = Get<Actor>();
        animator = Owner.GetInChildren<Animator>(includeInactive: true);
        // A model that was switched off for a while goes on with the slot that is believed to play.
        animator?.KeepsStateWhenInactive = true;
        animPointThunk = animator?.Owner.GetOrAdd<AnimPointThunk>();
        animPointThunk?.is3dPositioning = Owner.Tag == Actor.MascotTag;
    }

    protected override void OnStarted()
    {
        isInitialized = true;
        LoadAllSlots();
        if (AutoPlayAnimation < 0) return;
        var start = new StartAnimationParam();
        start.Init(AutoPlayAnimation);
        AutoPlayAnimation = -1;
        StartAnimation(ref start);
    }

    protected override void OnFrame()
    {
        if (MathUtils.IsFloatZero(World.Clock.Scale) || ClipTime() is not { } time) return;
        var step = range.Speed * World.Clock.Delta;
        var correction = range.Correct(time, step);
        oldTime = time;
        nowTime = correction ?? time + step;
        if (correction is not null) Seek(nowTime);
    }

    protected override void OnLateFrame()
    {
        if (animator is not { IsRunning: true }) return;
        if (requestStatus == RequestStatus.BeginRequest && animator.CurrentState().NameHash == CurrentStateHash)
            requestStatus = RequestStatus.Playing;
        ApplyPlayable();
    }

    protected override void OnDestroyed()
    {
        nowClip = null;
        animator = null;
        actor = null;
        ReleaseSlots();
    }

    static float WithinOneRun(float runs) => runs > 1 ? runs - MathF.Ceiling(runs) + 1 : runs;

    StartAnimationResult ChangeLoop(bool loops)
    {
        var neverLoops = (FlagsOf(CurrentAnimeIndex) & LoadFlag.LOAD_ANIM_FLAG_LAST) != 0 || range.IsHeld;
        if (neverLoops || loops == range.Loops) return StartAnimationResult.NoChange;
        range = range with { Loops = loops };
        return StartAnimationResult.ChangeParam;
    }

    void Play(int slot, AnimationClip clip, PlayRange wanted, float blend)
    {
        // The state that is left stands still while it fades.
        if (CurrentAnimeIndex >= 0) SetSpeed(0);
        CurrentAnimeIndex = slot;
        nowClip = clip;
        range = wanted;
        oldTime = nowTime = wanted.Start;
        SetSpeed(wanted.Speed);
        Enter(wanted.Start, blend);
        requestStatus = RequestStatus.BeginRequest;
    }

    void Seek(float clipTime)
    {
        if (animator!.IsInTransition()) return;
        if (loopInterpTime == 0 && FreezesLate && !isPlayable) return;
        Enter(clipTime, loopInterpTime);
    }

    void Enter(float clipTime, float blend)
    {
        // A state's own clock runs as fast as the state.
        var stateTime = MathUtils.IsFloatZero(range.Speed) ? clipTime : clipTime / MathF.Abs(range.Speed);
        if (blend > 0) animator?.CrossFade(CurrentStateHash, blend, stateTime);
        else animator?.PlayFromSeconds(CurrentStateHash, stateTime);
    }

    void SetSpeed(float speed)
    {
        if (animator?.Controller is null)
        {
            var runs = animator is { IsRunning: true };
            World.Log.Error($"{Owner.Name}: animator illegal status {animator is not null}, {runs}, False, {speed}");
            return;
        }
        animator.SetFloat(BaseClipAnimation.speedHash[CurrentAnimeIndex], speed);
        range = range with { Speed = speed };
    }

    void ApplyPlayable()
    {
        if (requestedPlayable == isPlayable) return;
        isPlayable = requestedPlayable;
        animator?.Speed = isPlayable ? 1 : 0;
    }

    /// <summary>The state that was asked for, also while it still fades in.</summary>
    AnimatorStateInfo GetCurrentAnimationStateInfo(Animator source) =>
        source.NextState() is var next && next.NameHash == CurrentStateHash ? next : source.CurrentState();

    /// <summary>Seconds into the clip, counted on over its end; null while nothing plays, or plays at no speed.</summary>
    float? ClipTime()
    {
        if (animator is not { IsRunning: true } || nowClip is null) return null;
        var state = GetCurrentAnimationStateInfo(animator);
        return float.IsInfinity(state.Length) ? null : state.NormalizedTime * nowClip.Length;
    }
}
