using System.Numerics;
using Velmor.Engine;
using Velmor.Net.Client.Interpolation;
using static Velmor.Game.Net.QuorlReplicatorIndexCache;

namespace Velmor.Game.Net;

/// <summary>The copy's side. The first sample places it; later ones only tell where to head for.</summary>
sealed class RemoteMovementSynchronizer : MovementSynchronizer
{
    /// <summary>
    /// Seconds. Who moves is heard of several times a second; a copy that hears nothing for so long stops, or it would run on out of
    /// the picture while its owner's link is stalled.
    /// </summary>
    const double LongestSilence = 1;

    // What the owner has said. It outlasts a reset, since a sample holds only the numbers that have changed.
    Vector3 nextPosition;
    Vector3 nextVelocity;
    Vector3 nextRotationEuler;

    Vector3 lastVelocity;
    Quaternion lastRotation;
    Quaternion nextRotation;
    double? lastSyncTime;

    /// <summary>A turn takes as long as the last two samples lay apart.</summary>
    double interpolationPeriod = 1;

    internal RemoteMovementSynchronizer(SceneObject owner)
        : base(owner)
    {
        nextPosition = owner.Transform.Position;
        nextVelocity = owner.Get<Rigidbody>()?.Velocity ?? Vector3.Zero;
        nextRotationEuler = owner.Transform.EulerAngles;
        Reset(nextPosition, nextVelocity, owner.Transform.Rotation);
    }

    /// <summary>The copy has been stopped on its way, as its owner has fallen silent.</summary>
    internal bool IsStranded { get; private set; }

    internal void Reset(Vector3 position, Vector3 velocity, Quaternion rotation)
    {
        lastVelocity = velocity;
        lastRotation = nextRotation = rotation;
        lastSyncTime = null;
        movementInterpolator.Reset(new MovementSnapshot(position));
    }

    internal void OnQuorlDeserialize(QuorlSerializationProperties properties)
    {
        var isNews = properties.UpdateVector(Position_X, ref nextPosition);
        isNews |= properties.UpdateVector(Rotation_X, ref nextRotationEuler);
        isNews |= properties.UpdateVector(Velocity_X, ref nextVelocity);
        if (!isNews) return;
        IsStranded = false;

        var time = Owner.World.Clock.Now;
        var snapshot = new MovementSnapshot(new Movement(nextPosition, nextVelocity), Now);
        nextRotation = Rotations.FromEuler(nextRotationEuler);
        if (lastSyncTime is not { } formerTime) Place(snapshot);
        else
        {
            // Of two samples that arrive in one frame the second counts too: it may be the one that says "stop".
            movementInterpolator.MovementPath.Add(snapshot);
            if (time > formerTime) interpolationPeriod = time - formerTime;
        }
        lastRotation = Owner.Transform.Rotation;
        lastSyncTime = time;
    }

    internal void Update(float deltaTime)
    {
        var transform = Owner.Transform;
        if (!IsStranded && nextVelocity != Vector3.Zero && Owner.World.Clock.Now - lastSyncTime > LongestSilence)
        {
            IsStranded = true;
            movementInterpolator.Reset(new MovementSnapshot(transform.Position));
        }
        var step = movementInterpolator.Move(new Movement(transform.Position, lastVelocity), deltaTime);
        transform.Position = step.position;
        lastVelocity = step.velocity;
        var turned = (Owner.World.Clock.Now - (lastSyncTime ?? 0)) / interpolationPeriod;
        transform.Rotation = Quaternion.Slerp(lastRotation, nextRotation, (float)Math.Clamp(turned, 0, 1));
    }

    void Place(MovementSnapshot snapshot)
    {
        Owner.Transform.Position = nextPosition;
        Owner.Transform.Rotation = nextRotation;
        lastVelocity = nextVelocity;
        movementInterpolator.Reset(snapshot);
    }
}
