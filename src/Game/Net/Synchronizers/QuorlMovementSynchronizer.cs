using System.Numerics;
using Velmor.Engine;
using Velmor.Net.Client.Interpolation;

namespace Velmor.Game.Net;

/// <summary>Shares how its object moves. The owner sends only when the others' prediction goes wrong; copies move smoothly.</summary>
public sealed class QuorlMovementSynchronizer : QuorlBehaviour
{
    /// <summary>How wrong a prediction may be.</summary>
    [Setting] public float NearDistance = 0.02f;

    [Setting] public float MaxSpeed = 10f;

    [Setting] public float Acceleration = 100f;

    [Setting] public float Damping;

    /// <summary>Milliseconds after a sample in which no other is sent.</summary>
    [Setting] public int SyncPeriodMin = 50;

    /// <summary>Milliseconds after which any movement is sent, also a well predicted one.</summary>
    [Setting] public int SyncPeriodMax = 200;

    /// <summary>Milliseconds; see <see cref="MovementInterpolator.PredictionPeriod"/>.</summary>
    [Setting] public int PredictionPeriod = 300;

    LocalMovementSynchronizer? localMovementSynchronizer;
    RemoteMovementSynchronizer? remoteMovementSynchronizer;

    public QuorlMovementSynchronizer() => customSync = true;

    /// <summary>A copy whose owner has fallen silent on his way; it stands until he is heard of again.</summary>
    public bool IsStranded => remoteMovementSynchronizer is { IsStranded: true };

    /// <summary>Lets a copy start over at a place; the next sample puts it where it belongs at once.</summary>
    public void Reset(Vector3 position, Vector3 velocity, Quaternion rotation) =>
        remoteMovementSynchronizer?.Reset(position, velocity, rotation);

    /// <summary>Moves a copy on. It runs by itself in every fixed step.</summary>
    public void Sync(float deltaTime)
    {
        if (!isLocal) remoteMovementSynchronizer?.Update(deltaTime);
    }

    public override void OnQuorlSerialize(QuorlSerializationProperties properties)
    {
        var local = localMovementSynchronizer ??= new(Owner);
        UpdateMovementInterpolatorProperties(local.movementInterpolator);
        local.SyncPeriodMin = TimeSpan.FromMilliseconds(SyncPeriodMin);
        local.SyncPeriodMax = TimeSpan.FromMilliseconds(SyncPeriodMax);
        local.OnQuorlSerialize(properties);
    }

    public override void OnQuorlDeserialize(QuorlSerializationProperties properties)
    {
        var remote = remoteMovementSynchronizer ??= new(Owner);
        UpdateMovementInterpolatorProperties(remote.movementInterpolator);
        remote.OnQuorlDeserialize(properties);
    }

    protected override void OnFixedStep() => Sync(Clock.Step);

    void UpdateMovementInterpolatorProperties(MovementInterpolator interpolator)
    {
        interpolator.NearDistance = NearDistance;
        interpolator.MaxSpeed = MaxSpeed;
        interpolator.Acceleration = Acceleration;
        interpolator.Damping = Damping;
        interpolator.PredictionPeriod = TimeSpan.FromMilliseconds(PredictionPeriod);
    }
}
