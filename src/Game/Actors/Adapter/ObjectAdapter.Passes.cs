/*
 * Carries the core's record of an object over to its actor, and writes alpha and flags back into
 * it, in two calls a frame. SyncUpdate copies health and state, settles whether the body counts as
 * far, places it and moves its alpha a step; SyncLateUpdate places it again only if the matrix is
 * marked dirty, then turns bones and shows the body with the record's alpha. Both place through
 * Follow, which hands the record to the room's link when there is one. The order counts, as the
 * late call uses the far flag and the alpha that the early one left.
 */
using System.Numerics;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Map;
using Velmor.Game.Session;
using static Velmor.Boundary.Core.SharedParamFlagMask;
using static Velmor.Boundary.Core.UpdateStatus;

namespace Velmor.Game.Actors;

// Twice a frame the core hands over its record of the object, which is read and written in place.
unsafe partial class ObjectAdapter
{
    /// <summary>Beyond this distance along the view an object fades away.</summary>
    public const float FAR_CLIP = 750;

    public const float FAR_CLIP_WORLD = 10000;

    /// <summary>For this many calls the place in the view is used again.</summary>
    const int kUpdateClipCoordDivisionNumber = 3;

    /// <summary>
    /// Calls that still get the stored ClipCoord; at 0 the next call works it out anew.
    /// </summary>
    int updateClipCoordCounter;
    bool isClipCoordStaggered;

    public long orvelCondition { get; private set; }

    public ushort orvelClassId { get; private set; }

    public short orvelStat { get; private set; }

    public short orvelSubStat { get; private set; }

    public int orvelFrame { get; private set; }

    public int orvelSubFrame { get; private set; }

    public int ActionStatus => orvelStat;

    /// <summary>Whether the core displays the object in this frame.</summary>
    public bool IsDrawingActual { get; set; }

    /// <summary>The object's place in the clip space of the main camera.</summary>
    public Vector4 ClipCoord { get; set; }

    /// <summary>
    /// Overrules the core's far flag, so that distant objects are placed too under an event camera
    /// or during the first synchronization.
    /// </summary>
    bool AlwaysFollows => CameraProxy.EventCameraFLG || isInitialSynchronizing;

    /// <summary>Places an object as the core's matrix says.</summary>
    public static void SynchronizeTransform(SharedParam* record, Transform target, Actor actor, bool scaleOnly)
    {
        // With the mark cleared, the late pass leaves the object alone unless the mark has been
        // set again by then.
        record->ResetBitFlag(IsDirtyMatrixFlagMask);
        CorePlacement.Of(*record).ApplyTo(target, actor.masterScale, scaleOnly);
    }

    public void SyncUpdate(SharedParam* record)
    {
        if (actor is not { } body)
        {
            World.Log.Warning($"{name}does not have actor");
            return;
        }
        body.SetHp(record->m_nowHP, record->m_maxHP);
        body.ParseWork(record->m_workPtr);
        CopyState(*record);
        CheckNetworkSync(!record->HasBitFlags(IsCullingSyncFlagMask));

        body.isFarDistanceFLG = record->HasBitFlags(IsFarDistanceFlagMask) && !AlwaysFollows;
        // A far object isn't placed here and its dirty mark stays, so the late pass can still
        // place it if it is seen.
        if (!body.isFarDistanceFLG) Follow(record, body);

        body.SetDynaVector(record->m_dynaVector, record->HasBitFlags(IsInitDyamicsFlagMask));
        body.SetAnimationPlayable(record->HasUpdateFlags(UPDATE_MOTION));
        // A body that isn't drawing passes as well; otherwise being hidden could itself keep its
        // alpha from rising again.
        if (body.isRendererVisibleFLG || !body.IsDrawing || CameraProxy.EventCameraFLG) FadeByDistance(ref *record, body);
    }

    public void SyncLateUpdate(SharedParam* record)
    {
        if (actor is not { } body) return;
        body.SetHp(record->m_nowHP, record->m_maxHP);
        body.ParseWork(record->m_workPtr);
        if (record->HasBitFlags(IsDirtyMatrixFlagMask))
        {
            CheckNetworkSync(!record->HasBitFlags(IsCullingSyncFlagMask));
            if (body.IsNearOrSeen || AlwaysFollows) Follow(record, body);
        }
        if (body.IsNearOrSeen && record->HasBitFlags(IsLookAtFlagMask))
        {
            body.SetBoneRotationToLookAt(record->m_lookAt, record->m_charaGlobalChestRotation);
            // Cleared only once the bones are turned; for a body both far and unseen the request
            // stays in the record.
            record->ResetBitFlag(IsLookAtFlagMask);
        }
        if (body.isRendererVisibleFLG || !body.IsDrawing) ApplyDrawStatus(*record, body);
        IsDrawingActual = record->IsVisible;
    }

    /// <summary>The distance along the view. It is worked out at every fourth call, by different objects in different frames.</summary>
    public float GetClipScreenCoordW()
    {
        if (updateClipCoordCounter > 0)
        {
            updateClipCoordCounter--;
            return ClipCoord.W;
        }
        if (Current.MainCamera is { } camera) ClipCoord = Vector4.Transform(Transform.Position, camera.View * camera.Projection);
        // The first wait is 0, 1 or 2 calls and each later one 3. An object that drew 1 works at
        // its calls 1, 3, 7 and 11, one that drew 2 at 1, 4, 8 and 12.
        updateClipCoordCounter = isClipCoordStaggered ? kUpdateClipCoordDivisionNumber : Run.Current.Get<Stagger>().Next();
        isClipCoordStaggered = true;
        return ClipCoord.W;
    }

    void CopyState(in SharedParam record)
    {
        SetObjectNumber(record.m_no);
        objUid.orvelNo = record.m_no;
        orvelCondition = record.m_condition;
        orvelClassId = record.m_classId;
        orvelStat = record.m_stat;
        orvelSubStat = record.m_subStat;
        orvelFrame = record.m_frame;
        orvelSubFrame = record.m_subFrame;
        // Comes last, so that whoever listens for a new state finds the other fields already taken
        // from the same record.
        rxOrvelStat.Value = orvelStat;
    }

    void Follow(SharedParam* record, Actor body)
    {
        if (Network is { } link)
        {
            link.UpdateTransform(record);
            link.OverwritePosition(record);
            return;
        }
        // In a frame in which its picture is taken, the object stays before that camera.
        if (cameraController.OrNull() is not { IsDrawing: true }) body.SynchronizeTransform(record, isNetSync: false);
        record->m_remote = 0;
    }

    void FadeByDistance(ref SharedParam record, Actor body)
    {
        record.m_alpha = record.HasUpdateFlags(UPDATE_FORCE_ALPHA1) ? record.m_alphaWork : NextAlpha(record);
        record.IsDraw = !MathUtils.IsFloatZero(record.m_alpha);
        if (record.IsVisible && (RoomManager.IsSingleMode || isLocal)) body.SetDrawStatus(true, record.m_alpha, record.m_flash);
    }

    float NextAlpha(in SharedParam record)
    {
        var limit = OrvelEngine.Instance?.IsWorldMap() == true ? FAR_CLIP_WORLD : FAR_CLIP;
        var target = GetClipScreenCoordW() > limit ? 0 : record.m_alphaWork;
        // Goes towards the target by at most m_alphaSpeed without passing it: from 0.5 to a target
        // of 1 at speed 0.2 gives 0.7, and from 0.1 to 0 gives 0.
        var step = MathF.Min(MathF.Max(target - record.m_alpha, -record.m_alphaSpeed), record.m_alphaSpeed);
        return Math.Clamp(record.m_alpha + step, 0, 1);
    }

    void ApplyDrawStatus(in SharedParam record, Actor body)
    {
        var alpha = record.m_alpha + addAlpha;
        var isOpaque = alpha >= alphaLimit;
        SetTranslucent(!isOpaque);
        // Only the local value is rounded up; the record keeps its own alpha, from which the next
        // fading step goes on.
        if (isOpaque) alpha = 1;
        body.SetDrawStatus(record.IsVisible, alpha, record.m_flash);
        UpdateWeaponDrawStatus(record.IsVisible, alpha, record.m_flash);
        UpdateShadowRenderStatus(record, record.IsVisible);
    }

    /// <summary>Hands out 0, 1 and 2 in turn.</summary>
    sealed class Stagger
    {
        int count;

        internal int Next() => count++ % kUpdateClipCoordDivisionNumber;
    }
}
