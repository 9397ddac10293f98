using Velmor.Boundary.Vusk;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sound;

namespace Velmor.Game.Actors;

// The moments of a clip at which the core wants to be told, or a voice is heard. All models that play a clip share its events.
partial class DynamicAnimationController
{
    const string AnimPointFunction = "AnimPoint";

    readonly Dictionary<int, List<AnimationEvent>> animPoints = [];

    /// <summary>The clips that have got events from this model.</summary>
    readonly HashSet<AnimationClip> markedClips = [];

    public AnimPointThunk? animPointThunk { get; private set; }

    /// <summary>Null for a model without a voice.</summary>
    public BattleVoiceEvents? battleVoice { get; private set; }

    /// <summary>Tells the model which object of the core it stands for.</summary>
    public void SetAnimPointId(int id)
    {
        animPointThunk?.orvelObjNo = id;
        if (battleVoice is null) return;
        battleVoice.externalId = (ulong)id;

        // The calls on a clip name their owner, and a model gets its clips before its number.
        for (var slot = 0; slot < clips.Length; slot++)
            if (clips[slot] is { } clip) AttachAnimationEvents(clip, slot);
    }

    public void SetBattleVoice(BattleVoiceEvents voice, bool isPlayer)
    {
        battleVoice = voice;
        animPointThunk?.IsPlayer = isPlayer;
    }

    /// <summary>Tells the model where the core notes the ground below it.</summary>
    public void SetGroundHitBitPtr(nint pointer)
    {
        if (animPointThunk is null) World.Log.Error($"AnimPointThunkが見つからない！ : {Owner.Name}");
        else animPointThunk.SetGroundHitBitPtr(pointer);
    }

    public void AddAnimPoint(int orvelObjNo, int slot, int id, int frame)
    {
        if (!animPoints.TryGetValue(slot, out var points)) animPoints[slot] = points = [];
        points.Add(new AnimationEvent
        {
            Time = NativeUtility.frameToTime(frame),
            Function = AnimPointFunction,
            Number = AnimPointThunk.ToAnimPointParameter(orvelObjNo, slot, id),
        });
        if (IsSlot(slot) && clips[slot] is { } clip) AttachAnimationEvents(clip, slot);
    }

    /// <summary>Drops an object's points of a slot, also from the clips; those of other objects stay.</summary>
    public void ResetAnimPoint(int orvelObjNo, int slot)
    {
        animPoints.GetValueOrDefault(slot)?.RemoveAll(IsMeant);
        // An earlier model of the same object may have left points on the clip.
        if (IsSlot(slot)) clips[slot]?.Events.RemoveAll(IsMeant);
        foreach (var clip in markedClips) clip.Events.RemoveAll(IsMeant);

        bool IsMeant(AnimationEvent point) => point.Function == AnimPointFunction
            && AnimPointThunk.FromAnimPointParameter(point.Number) is var owner && (owner.ObjNo, owner.Slot) == (orvelObjNo, slot);
    }

    static bool IsSame(AnimationEvent known, AnimationEvent added) => known.Function == added.Function && known.Time == added.Time
        && (known.Text.Length > 0 ? known.Text == added.Text : known.Number == added.Number);

    void AttachAnimationEvents(AnimationClip clip, int slot)
    {
        AnimationEvent[] events = [.. animPoints.GetValueOrDefault(slot) ?? [], .. VoiceEvents(clip)];
        if (events.Length == 0) return;
        markedClips.Add(clip);
        // A clip that doesn't loop is held just before its end, and would never get to an event there.
        var latest = clip.Length - ANIME_FPS_EPSILON;
        foreach (var known in clip.Events) known.Time = MathF.Min(known.Time, latest);
        foreach (var e in events)
        {
            var added = new AnimationEvent { Time = MathF.Min(e.Time, latest), Function = e.Function, Text = e.Text, Number = e.Number };
            if (!clip.Events.Exists(known => IsSame(known, added))) clip.Events.Add(added);
            animator?.PrepareEvent(e.Function);
        }
    }

    AnimationEvent[] VoiceEvents(AnimationClip clip)
    {
        if (battleVoice is null or { externalId: Define.VUSK_INVALID_EXTERNAL_ID }) return [];
        var events = new AnimationEvent[battleVoice.GetAnimationEventsCount(clip)];
        return battleVoice.GetAnimationEvents(clip, events, 0);
    }
}
