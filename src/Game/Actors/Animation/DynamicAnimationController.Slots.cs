using Velmor.Boundary.Core;
using Velmor.Engine;
using static Velmor.Game.Actors.CharacterFactory;

namespace Velmor.Game.Actors;

// Which clip lies in which slot.
partial class DynamicAnimationController
{
    /// <summary>The look whose slots keep a clip of the right name, wherever it came from.</summary>
    const int LookThatKeepsClips = 830;

    readonly AnimationClip?[] clips = new AnimationClip?[ANIMATION_COUNT_MAX];
    readonly LoadParam?[] loadParams = new LoadParam?[ANIMATION_COUNT_MAX];
    AnimatorController? animatorOverrideController;

    [Flags]
    public enum LoadFlag
    {
        None = 0,
        /// <summary>Other clips blend into this slot unless the start says otherwise.</summary>
        LOAD_ANIM_FLAG_INTERP = 1,
        /// <summary>It never loops.</summary>
        LOAD_ANIM_FLAG_LAST = 2,
        /// <summary>It only plays at its own speed, forwards or backwards.</summary>
        LOAD_ANIM_FLAG_SPEED1 = 4,
    }

    /// <summary>Whether a model is one that members can imitate.</summary>
    public static bool CheckMonomaneOverride(int characterId) => ClipSearch.IsLookAlike(characterId);

    /// <summary>Notes what a slot is to hold; <see cref="SetAnimation"/> or the model's start loads it.</summary>
    public void LoadAnimation(int bufferIndex, string animeName, ModelType modelType, int modelNumber, int flag)
    {
        if (IsSlot(bufferIndex)) loadParams[bufferIndex] = new LoadParam(modelType, modelNumber, (LoadFlag)flag, animeName);
    }

    internal void LoadAnimation(in LoadAnimParam row) =>
        LoadAnimation(row.index, FixedText.Read(row.name), (ModelType)row.type, row.modelNumber, row.flag);

    /// <summary>Whether all these rows lie in their slots already, with their clips.</summary>
    internal bool Holds(List<LoadAnimParam> rows)
    {
        foreach (var row in rows)
        {
            if (!IsSlot(row.index) || clips[row.index] is null || loadParams[row.index] is not { } known) return false;
            var isSame = (known.type, known.modelNumber, known.flag) == ((ModelType)row.type, row.modelNumber, (LoadFlag)row.flag);
            if (!isSame || !FixedText.Holds(row.name, known.name)) return false;
        }
        return true;
    }

    public void SetAnimation(int buffer, int slot)
    {
        if (!isInitialized || !IsSlot(buffer) || loadParams[buffer] is not { name.Length: > 0 } wanted) return;
        BeginSetup(out var controller);
        OverrideClip(controller, wanted, buffer);
        EndSetup(controller);
    }

    /// <summary>Gives this model's own copy of the shared controller, to be filled with <see cref="SetupAnimation"/>.</summary>
    public void BeginSetup(out AnimatorController controller)
    {
        var shared = Common.runtimeAnimatorController ?? animator?.Controller;
        animatorOverrideController ??= shared?.Copy() ?? new AnimatorController();
        controller = animatorOverrideController;
    }

    public void SetupAnimation(AnimatorController controller, int bufferIdx, AnimationClip clip)
    {
        if (!IsSlot(bufferIdx))
        {
            World.Log.Error($"AnimationClip {clip.Name}, slotId = {bufferIdx}");
            return;
        }
        if (clips[bufferIdx] != clip) AttachAnimationEvents(clip, bufferIdx);
        clips[bufferIdx] = clip;
        controller[BaseClipAnimation.StateOf(bufferIdx)] = clip;
    }

    public void EndSetup(AnimatorController controller)
    {
        animator?.Controller = controller;
        animator?.Prepare();
    }

    /// <summary>Seconds; 0 for a slot that is empty or doesn't exist.</summary>
    public float GetAnimationClipDuration(int slot) => IsSlot(slot) ? clips[slot]?.Length ?? 0 : 0;

    /// <summary>Gives the bundle's "idle" for a slot that names no other model.</summary>
    public bool LoadClipFromDefault(LoadParam wanted, string bundle, out AnimationClip? clip)
    {
        clip = wanted.NamesModel ? null : ClipSearch.Load(bundle, "idle");
        if (wanted.NamesModel) World.Log.Info($"Animation {wanted.name} is not found in AssetBundle {bundle}");
        return clip is not null;
    }

    static bool IsSlot(int slot) => slot is >= 0 and < ANIMATION_COUNT_MAX;

    LoadFlag FlagsOf(int slot) => loadParams[slot]?.flag ?? LoadFlag.None;

    void LoadAllSlots()
    {
        BeginSetup(out var controller);
        for (var slot = 0; slot < ANIMATION_COUNT_MAX; slot++)
        {
            if (loadParams[slot] is { name.Length: > 0 } wanted) OverrideClip(controller, wanted, slot);
            else clips[slot] = null;
        }
        EndSetup(controller);
    }

    /// <summary>A slot whose clip is found nowhere keeps what it has.</summary>
    void OverrideClip(AnimatorController controller, LoadParam wanted, int slot)
    {
        if (actor is not { ModelName.Length: > 0 }) return;
        var search = new ClipSearch(actor.ModelType, actor.CharacterId, actor.TextureId);
        var clip = CheckMonomaneOverride(actor.CharacterId) ? search.LoadClipFromRaceAssetBundle(wanted.name) : null;
        if (actor.CharacterId == LookThatKeepsClips && clips[slot]?.Name == wanted.name) clip ??= clips[slot];
        clip ??= search.GetAnimationClip(wanted);
        if (clip is not null) SetupAnimation(controller, slot, clip);
    }

    void ReleaseSlots()
    {
        animatorOverrideController?.Destroy();
        animatorOverrideController = null;
        Array.Clear(clips);
    }

    /// <summary>What a slot is to hold. Type and number name the model whose clip it is; -1 stands for this one.</summary>
    public sealed record LoadParam(ModelType type, int modelNumber, LoadFlag flag, string name)
    {
        public bool NamesModel => type != ModelType.MODEL_NONE && modelNumber != -1;
    }
}
