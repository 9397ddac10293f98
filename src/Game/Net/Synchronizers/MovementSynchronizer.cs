using Velmor.Engine;
using Velmor.Net.Client.Interpolation;

namespace Velmor.Game.Net;

/// <summary>What the owner's and the copy's side of a movement share: the object, a clock, and the same way to predict.</summary>
abstract class MovementSynchronizer
{
    readonly RealClock clock;

    protected MovementSynchronizer(SceneObject owner)
    {
        Owner = owner;
        clock = new RealClock(owner.World.Clock);
        movementInterpolator = new MovementInterpolator(owner.Transform.Position, clock);
    }

    internal MovementInterpolator movementInterpolator { get; }

    protected SceneObject Owner { get; }

    protected DateTime Now => clock.GetUtcNow().UtcDateTime;

    /// <summary>The run's real time as a date. Timestamps never leave this client, so any beginning serves.</summary>
    sealed class RealClock(Clock clock) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddSeconds(clock.RealTime);
    }
}
