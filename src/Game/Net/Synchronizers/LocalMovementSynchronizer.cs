/*
 * Decides in each call of OnQuorlSerialize whether the object's movement needs to be written.
 * IsSyncRequired weighs the age of the last snapshot and the error of the prediction;
 * SetMovementProperties writes position, rotation and velocity and adds the snapshot to the
 * interpolator's path.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Net.Client.Interpolation;
using static Velmor.Game.Net.QuorlReplicatorIndexCache;

namespace Velmor.Game.Net;

/// <summary>The owner's side. It predicts from exactly what it has sent, and so knows when the copies go wrong.</summary>
sealed class LocalMovementSynchronizer(SceneObject owner) : MovementSynchronizer(owner)
{
    readonly Rigidbody? rigidbody = owner.Get<Rigidbody>();
    MovementSnapshot? lastSent;
    Quaternion lastRotation = Quaternion.Identity;
    Vector3 lastPosition = owner.Transform.Position;
    int lastFrame;

    internal TimeSpan SyncPeriodMin { get; set; }

    internal TimeSpan SyncPeriodMax { get; set; }

    internal void OnQuorlSerialize(QuorlSerializationProperties properties)
    {
        var now = Now;
        var position = Owner.Transform.Position;
        var frame = Owner.World.Clock.Frame;
        if (IsSyncRequired(now, position))
        {
            // Steps pass unseen while the replica is being created.
            var seconds = Math.Max(frame - lastFrame, 1) * Clock.Step;
            SetMovementProperties(position, rigidbody?.Velocity ?? (position - lastPosition) / seconds, now, properties);
        }
        // Kept even when nothing is written, so a velocity taken from positions covers only the
        // time since the previous call: 3 frames apart, it is the distance over 3 steps.
        lastPosition = position;
        lastFrame = frame;
    }

    /// <summary>
    /// The first call always writes. After that, with periods of 0.1 and 1 second, say, nothing is
    /// written at 0.05, a position too far from the prediction is at 0.5, and from 1 on any change
    /// or a last sent velocity other than zero is enough. A turn on the spot waits for the longer
    /// period, since the prediction is compared by position only.
    /// </summary>
    bool IsSyncRequired(DateTime now, Vector3 position)
    {
        if (lastSent is not { } sent) return true;
        var age = now - sent.Timestamp;
        if (age < SyncPeriodMin) return false;
        if (age >= SyncPeriodMax) return IsMoved(sent.State, position);
        return Vector3.Distance(movementInterpolator.Predict(now).State.Position, position) > movementInterpolator.NearDistance;
    }

    // Copies that were told of any velocity move on, even if the object has not.
    bool IsMoved(Movement sent, Vector3 position) =>
        sent.Velocity != Vector3.Zero || sent.Position != position || lastRotation != Owner.Transform.Rotation;

    void SetMovementProperties(Vector3 position, Vector3 velocity, DateTime now, QuorlSerializationProperties properties)
    {
        properties.SetVector(Position_X, position);
        properties.SetVector(Rotation_X, Owner.Transform.EulerAngles);
        properties.SetVector(Velocity_X, velocity);
        lastSent = new MovementSnapshot(new Movement(position, velocity), now);
        lastRotation = Owner.Transform.Rotation;
        movementInterpolator.MovementPath.Add(lastSent.Value);
    }
}
