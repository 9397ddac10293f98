/*
 * Keeps an actor and its shared object together, once per call of UpdateTransform: the owner's
 * actor is copied to the shared object, and elsewhere the shared object is copied to the actor,
 * with easing if asked. InitializeComponents must bind an object first, since without one the
 * other methods do nothing. Three flags work together: enable switches the component, localEnable
 * says whether following is wanted, and isUpdated says whether the last update had a place to work
 * with.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Net;

namespace Velmor.Game.Sync;

/// <summary>Moves an actor with the shared object that stands for it.</summary>
public sealed class QuorlMovementAdapter : MovementSynchronizeAdapter
{
    const int FRAME_RATE = 30;
    const int EasingUpdates = 60;

    bool localEnable = true;
    bool enable = true;
    bool isUpdated;

    public QuorlMovementSynchronizer? MovementComponent { get; private set; }

    public override bool Enable
    {
        get => MovementComponent is not null && enable;
        set
        {
            // The new value is kept only if a component is bound, and it switches the component
            // and its replicator together.
            if (MovementComponent is not { } movement || enable == value) return;
            movement.Enabled = value;
            movement.quorlReplicator?.Enabled = value;
            enable = value;
        }
    }

    public override bool IsStranded => MovementComponent is { IsStranded: true };

    /// <summary>False too while the object is not placed yet.</summary>
    public override bool EnableMoveSync
    {
        get => MovementComponent is not null && localEnable && isUpdated;
        set => localEnable = value;
    }

    // An object that is only waiting for its place has not switched.
    public override bool SwitchNetworkSync()
    {
        // The base compares EnableMoveSync with what is wanted. With isUpdated false, an unplaced
        // object would seem switched off at each call, report a switch again and restart the
        // easing. Setting it to true for the comparison leaves localEnable alone to decide.
        var wasUpdated = isUpdated;
        isUpdated = true;
        var hasSwitched = base.SwitchNetworkSync();
        isUpdated = wasUpdated;
        return hasSwitched;
    }

    public override void InitializeComponents(SceneObject? shared)
    {
        // The setter counts holds, so it is called only on a real change: binding another object
        // while the count is 1 leaves it at 1.
        if (IsNetworkSynchronized != shared is not null) IsNetworkSynchronized = shared is not null;
        MovementComponent = shared?.Get<QuorlMovementSynchronizer>();
        enable = true;
    }

    public override void ResetPosition(Vector3 position, Vector3 velocity, Quaternion rotation)
    {
        if (MovementComponent is not { } movement) return;
        // Moves the shared object, not the actor; ShadowPosition follows at the next
        // UpdateTransform.
        movement.Reset(position, velocity, rotation);
        movement.Transform.Position = position;
        movement.Transform.Rotation = rotation;
    }

    public override unsafe void UpdateTransform(SharedParam* record, Transform actor, bool isLocal)
    {
        if (MovementComponent is not { } movement || !enable) return;
        // Read before any copying, so on the owner's side it is the place from before this update.
        ShadowPosition = movement.Transform.Position;
        // The record's speed is scaled by 30: 0.2 gives 6, and a negative speed gives 0.
        movement.MaxSpeed = MathF.Max(record->m_speed * FRAME_RATE, 0);
        // When following is off, the others count as updated without being moved, as there is no
        // place to wait for.
        if (isLocal) isUpdated = Copy(actor, movement.Transform, actor.Position);
        else isUpdated = !localEnable || !StageManager.IsNetworkSynchronize || Follow(movement.Transform, actor);
    }

    /// <summary>
    /// Height is ignored: (0, 5, 0) counts as not placed, (1, 0, 0) as placed.
    /// </summary>
    static bool IsPlaced(Transform transform) => !MathUtils.IsFloatZero((transform.Position with { Y = 0 }).LengthSquared());

    static bool Copy(Transform from, Transform to, Vector3 position)
    {
        if (!IsPlaced(from)) return false;
        to.Position = position;
        to.Rotation = from.Rotation;
        return true;
    }

    /// <summary>Turns about the origin, and changes the distance from it evenly.</summary>
    static Vector3 Slerp(Vector3 from, Vector3 to, float part)
    {
        const float LeastSine = 1e-3f;
        var (start, end) = (from.Length(), to.Length());
        var angle = MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to));
        // Also catches a zero end, whose angle is 0, so the divisions below are never by zero.
        // Parallel and opposite directions go the straight way too.
        if (start == 0 || MathF.Sin(angle) < LeastSine) return Vector3.Lerp(from, to, part);
        // From (2, 0, 0) to (0, 0, 4) at part 0.5 the direction is halfway, the length 3, and the
        // result about (2.12, 0, 2.12).
        var direction = (from / start * MathF.Sin((1 - part) * angle) + to / end * MathF.Sin(part * angle)) / MathF.Sin(angle);
        return direction * float.Lerp(start, end, part);
    }

    bool Follow(Transform shared, Transform actor)
    {
        if (!IsPlaced(shared)) return false;
        if (!Interpolation || interpolationTime >= EasingUpdates) return Copy(shared, actor, shared.Position);
        // The part runs from 0 to 59/60, after which the place is copied outright. Each step
        // starts from the actor's present place, so part 0.5 closes half of the gap that is left.
        // Only the position eases; Copy takes the rotation over at once.
        var part = interpolationTime++ / EasingUpdates;
        return Copy(shared, actor, Slerp(actor.Position, shared.Position, part));
    }
}
