using System.Numerics;

namespace Velmor.Net.Client.Interpolation;

/// <summary>
/// Dead reckoning: predicts from a few samples where an object is now, and leads a copy of it there step by step, at a
/// limited speed. A copy that is too far away jumps.
/// </summary>
public sealed partial class MovementInterpolator
{
    /// <summary>A way this short has no direction.</summary>
    const float ShortestWay = 0.0001f;

    readonly TimeProvider clock;

    /// <summary>Makes an interpolator for something that stands at a place.</summary>
    public MovementInterpolator(Vector3 position, TimeProvider? clock = null)
    {
        this.clock = clock ?? TimeProvider.System;
        Reset(new MovementSnapshot(position));
    }

    /// <summary>The same with the settings of another.</summary>
    public MovementInterpolator(MovementInterpolator other, Vector3 position)
        : this(position, other.clock)
    {
        NearDistance = other.NearDistance;
        MaxSpeed = other.MaxSpeed;
        Acceleration = other.Acceleration;
        Damping = other.Damping;
        Timestep = other.Timestep;
        PredictionPeriod = other.PredictionPeriod;
    }

    /// <summary>How a step has come about.</summary>
    public enum MovementType
    {
        Idle = 0,
        Move = 1,
        Teleport = 2,
    }

    /// <summary>A goal this near counts as reached.</summary>
    public float NearDistance { get; set; } = 0.02f;

    /// <summary>Units a second. What the copy can't make up within <see cref="PredictionPeriod"/> at this speed, it jumps.</summary>
    public float MaxSpeed { get; set; } = 6f;

    /// <summary>Speed gained in a second for each unit of distance to the prediction.</summary>
    public float Acceleration { get; set; } = 20f;

    /// <summary>Speed lost in a second for each unit of speed.</summary>
    public float Damping { get; set; }

    /// <summary>Seconds of one step in <see cref="Simulate"/>.</summary>
    public float Timestep { get; set; } = 1f / 60;

    /// <summary>How long the copy heads for one sample at most.</summary>
    public TimeSpan PredictionPeriod { get; set; } = TimeSpan.FromMilliseconds(300);

    /// <summary>The samples.</summary>
    public MovementPath MovementPath { get; } = new();

    /// <summary>Whether a goal is near, or lies behind.</summary>
    public bool ReachedGoal(Vector3 position, Vector3 velocity, Vector3 destination)
    {
        var way = destination - position;
        return Vector3.Dot(velocity, way) < 0 || way.LengthSquared() <= NearDistance * NearDistance;
    }

    /// <summary>Whether the stretch from <paramref name="origin"/> along <paramref name="ray"/> touches a sphere.</summary>
    public static bool LineIntersectsSphere(Vector3 origin, Vector3 ray, Vector3 center, float radius)
    {
        var offset = origin - center;
        var a = ray.LengthSquared();
        var b = Vector3.Dot(ray, offset);
        var discriminant = b * b - a * (offset.LengthSquared() - radius * radius);
        if (discriminant < 0 || (b > 0 && discriminant < b * b)) return false;
        return a + b >= 0 || discriminant >= (a + b) * (a + b);
    }

    /// <summary>Slows down so that a step of <paramref name="dt"/> seconds doesn't overshoot.</summary>
    public static float AdjustSpeed(float speed, float dt, float maxDistance) => maxDistance < speed * dt ? maxDistance / dt : speed;

    /// <summary>Starts over at a sample.</summary>
    public void Reset(MovementSnapshot snapshot) => MovementPath.Reset(snapshot);

    /// <summary>One step of <paramref name="dt"/> seconds for a copy that moves as given.</summary>
    public InterpolatedMovement Move(Movement currentMovement, float dt)
    {
        var now = clock.GetUtcNow().UtcDateTime;
        UpdatePath(currentMovement, now);
        var desired = Predict(now).State;
        return Step(currentMovement, desired, ChangeSpeed(currentMovement, desired, dt), dt);
    }

    /// <summary>Heads for the next sample once the current one is reached or too old.</summary>
    public void UpdatePath(Movement movement, DateTime now)
    {
        if (MovementPath.Get(0) is not { } point) return;
        if (ReachedGoal(movement.Position, movement.Velocity, point.State.Position) || IsTimeout(point.Timestamp, now)) MovementPath.Next();
    }

    /// <summary>Whether a sample of this time is too old to head for.</summary>
    public bool IsTimeout(DateTime time, DateTime now) => time + PredictionPeriod <= now;

    /// <summary>The copy's speed after a step: the prediction pulls at it like a spring.</summary>
    public float ChangeSpeed(Movement movement, Movement desiredMovement, float dt)
    {
        var speed = movement.Velocity.Length();
        var pull = Vector3.Distance(movement.Position, desiredMovement.Position) * Acceleration;
        return MathF.Max(MathF.Min(speed + (pull - speed * Damping) * dt, MaxSpeed), 0);
    }

    /// <summary>Rests at, jumps to or moves towards the desired place.</summary>
    public InterpolatedMovement Step(Movement movement, Movement desiredMovement, float speed, float dt)
    {
        var (position, velocity) = desiredMovement;
        if (velocity == Vector3.Zero && ReachedGoal(movement.Position, movement.Velocity, position))
            return new(position, velocity, MovementType.Idle);
        var way = position - movement.Position;
        var distance = way.Length();
        if (distance > MaxSpeed * PredictionPeriod.TotalSeconds) return new(position, velocity, MovementType.Teleport);
        var towards = (distance > ShortestWay ? way / distance : Vector3.UnitZ) * AdjustSpeed(speed, dt, distance);
        return new(movement.Position + towards * dt, towards, MovementType.Move);
    }

    /// <summary>The copy after a step.</summary>
    public readonly record struct InterpolatedMovement(Vector3 position, Vector3 velocity, MovementType movementType);
}
