using System.Numerics;
using Velmor.Engine;
using static Velmor.Game.Net.QuorlReplicatorIndexCache;

namespace Velmor.Game.Net;

/// <summary>Shares its object's placement at the replicator's rate. Copies take it as it comes, and move straight on in between.</summary>
public sealed class QuorlTransformSynchronizer : QuorlBehaviour
{
    /// <summary>Seconds; a velocity can't be measured over less.</summary>
    const float ShortestTime = 0.001f;

    [Setting] public bool syncPosition = true;
    [Setting] public bool syncRotation = true;
    [Setting] public bool syncVelocity = true;
    [Setting] public bool syncAngularVelocity = true;

    Vector3 position;
    Vector3 eulerRotation;
    Vector3 velocity;
    Vector3 angularVelocity;
    Vector3 lastPosition;
    Quaternion lastRotation;
    double lastSyncTime;

    Rigidbody? Body => Get<Rigidbody>();

    public override void OnQuorlSerialize(QuorlSerializationProperties properties)
    {
        var seconds = (float)(World.Clock.Now - lastSyncTime);
        position = Transform.Position;
        eulerRotation = Transform.EulerAngles;
        if (syncPosition) properties.SetVector(Position_X, position);
        if (syncVelocity) properties.SetVector(Velocity_X, Body?.Velocity ?? MeasureVelocity(seconds));
        if (syncRotation) properties.SetVector(Rotation_X, eulerRotation);
        if (syncAngularVelocity) properties.SetVector(AngularVelocity_X, Body?.AngularVelocity ?? MeasureAngularVelocity(seconds));
        lastSyncTime = World.Clock.Now;
    }

    public override void OnQuorlDeserialize(QuorlSerializationProperties properties)
    {
        var body = Body;
        if (syncPosition && properties.UpdateVector(Position_X, ref position)) Transform.Position = position;
        if (syncVelocity && properties.UpdateVector(Velocity_X, ref velocity)) body?.Velocity = velocity;
        if (syncRotation && properties.UpdateVector(Rotation_X, ref eulerRotation)) Transform.EulerAngles = eulerRotation;
        if (syncAngularVelocity && properties.UpdateVector(AngularVelocity_X, ref angularVelocity)) body?.AngularVelocity = angularVelocity;
        // Should this copy become the owner, it measures from here.
        StartMeasuring();
    }

    protected override void OnStarted() => StartMeasuring();

    protected override void OnFrame()
    {
        if (isLocal || Body is not null) return;
        if (syncVelocity) Transform.Position += velocity * World.Clock.Delta;
        if (syncAngularVelocity) Transform.Rotation = Rigidbody.Turn(Transform.Rotation, angularVelocity * World.Clock.Delta);
    }

    void StartMeasuring()
    {
        lastPosition = Transform.Position;
        lastRotation = Transform.Rotation;
        lastSyncTime = World.Clock.Now;
    }

    Vector3 MeasureVelocity(float seconds)
    {
        if (seconds <= ShortestTime) return Vector3.Zero;
        var way = Transform.Position - lastPosition;
        lastPosition = Transform.Position;
        return way / seconds;
    }

    /// <summary>Along the axis of the turn, in radians a second.</summary>
    Vector3 MeasureAngularVelocity(float seconds)
    {
        if (seconds <= ShortestTime || Transform.Rotation == lastRotation) return Vector3.Zero;
        var turn = Transform.Rotation * Quaternion.Inverse(lastRotation);
        lastRotation = Transform.Rotation;
        // A rotation and its negative are the same; the one with the positive real part is the short way round.
        if (turn.W < 0) turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        return sine == 0 ? Vector3.Zero : axis / sine * (2 * MathF.Atan2(sine, turn.W) / seconds);
    }
}
