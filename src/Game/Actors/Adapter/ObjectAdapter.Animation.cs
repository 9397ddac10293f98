using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Sync;
using static Velmor.Game.Actors.DynamicAnimationController;

namespace Velmor.Game.Actors;

// What the core and the menus ask of the object's motions and textures.
partial class ObjectAdapter
{
    /// <summary>Set for the one model that is steered by its animator's parameters instead of clips in slots.</summary>
    DiaryBook? diary;

    public void LoadAnimation(int bufferIndex, string clipName, int modelType, int modelNumber, int flag)
    {
        if (DiaryBook.Is(Owner)) diary ??= new DiaryBook(Owner);
        else animePlayer?.LoadAnimation(bufferIndex, clipName, (CharacterFactory.ModelType)modelType, modelNumber, flag);
    }

    public void SetAnimation(int bufferId, int slotId)
    {
        if (diary is { HasAnimator: true })
        {
            diary.Prepare(bufferId);
            return;
        }
        if (animePlayer is null) return;
        var playing = animePlayer.CurrentAnimeIndex;
        animePlayer.SetAnimation(bufferId, slotId);
        // What another member last played in this slot is started again with the new clip.
        if (slotId != playing || !GetLastAnimation(slotId, out var last)) return;
        if (ArbitratesAnimations) onLocalAnimationStarted.OnNext(last);
        else StartAndShare(animePlayer, ref last);
    }

    /// <summary>1 when a clip has begun; its first frame then stands in the record.</summary>
    public int StartAnimation(ref StartAnimationParam param)
    {
        if (diary is { HasAnimator: true })
        {
            diary.Start(param.bufferId);
            return 1;
        }
        if (animePlayer is null) return 0;
        if (ArbitratesAnimations)
        {
            onLocalAnimationStarted.OnNext(param);
            return 0;
        }
        if (!isLocal && IsSyncFlag(NetSyncMask.Animation)) return 0;
        return StartAndShare(animePlayer, ref param) == StartAnimationResult.Start ? 1 : 0;
    }

    public void SetAnimationSpeed(float speed) => animePlayer?.SetAnimationSpeed(speed);

    public void SetAnimationLoopInterp(int frames) => animePlayer?.SetAnimationLoopInterp(frames);

    public void AddAnimPoint(in AddAnimPointParam param) => animePlayer?.AddAnimPoint(orvelObjNo, param.anim, param.id, param.frame);

    public void ResetAnimPoint(in ResetAnimPointParam param) => animePlayer?.ResetAnimPoint(orvelObjNo, param.anim);

    /// <summary>1 at the end of the motion. A model that can't move is always there, so that nobody waits for it.</summary>
    public int IsLoopAnim(in IsLoopAnimParam param) => animePlayer is null || animePlayer.IsLoopAnim(param.mode) ? 1 : 0;

    public int IsSkyvoParasiteAnimeFinish() => animePlayer is null || animePlayer.IsSkyvoParasiteAnimeFinish() ? 1 : 0;

    public int GetAnimationTotalFrame() => animePlayer?.GetCurrentTotalFrame() ?? 0;

    public int GetAnimationCurrentFrame() => animePlayer?.GetAnimationCurrentFrame() ?? 0;

    /// <summary>Seconds of the clip in a slot.</summary>
    public float GetAnimationDuration(int slotId) => animePlayer?.GetAnimationClipDuration(slotId) ?? 0;

    public void ChangeCullingMode(int animatorCullingMode, bool updateOffscreen) =>
        actor?.ChangeCullingMode(animatorCullingMode, updateOffscreen);

    public void ChangeTexture(CharacterFactory.ModelType type, int characterId, int textureId) =>
        actor?.ChangeTexture(type, characterId, textureId);

    /// <summary>Two looks of a member differ only in their eyes, which the core's expressions must not undo.</summary>
    public void SetTexAnim(string animation) => actor?.SetTexAnim((GetObjType(), CharacterId, animation) switch
    {
        (OrvelObjectType.PUBLIC_PARTYOBJ, 211, "e0") => "e1",
        (OrvelObjectType.PUBLIC_PARTYOBJ, 210, "e1") => "e0",
        _ => animation,
    });

    StartAnimationResult StartAndShare(DynamicAnimationController motions, ref StartAnimationParam param)
    {
        var result = motions.StartAnimation(ref param);
        if (result != StartAnimationResult.NoChange) CharacterMessages.SyncAnimation(this, param);
        return result;
    }
}
