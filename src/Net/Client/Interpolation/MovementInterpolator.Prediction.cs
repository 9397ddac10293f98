using System.Numerics;

namespace Velmor.Net.Client.Interpolation;

/// <content>Where the samples say that the object is at a moment.</content>
public sealed partial class MovementInterpolator
{
    const float SlowestSpeed = 0.001f;
    const int MostSimulatedSteps = 100;

    /// <summary>Where something gets to in <paramref name="t"/> seconds that speeds up or slows down along a direction.</summary>
    public static Vector3 Simulate(
        Vector3 p1, Vector3 dir, float speed, float acceleration, float damping, float maxSpeed, float t, float timeStep)
    {
        var remaining = t;
        var distance = 0f;
        for (var step = 0; step < MostSimulatedSteps && remaining > 0; step++)
        {
            var h = MathF.Min(timeStep, remaining);
            speed = MathF.Min(MathF.Max(speed + (acceleration - speed * damping) * h, 0), maxSpeed);
            distance += h * speed;
            remaining -= timeStep;
        }
        return p1 + dir * (distance + speed * remaining);
    }

    /// <summary>A moment between two samples lies on a curve through them.</summary>
    public static MovementSnapshot Interpolate(MovementSnapshot currentPathPoint, MovementSnapshot lastPathPoint, DateTime time)
    {
        var (from, to) = (lastPathPoint.State, currentPathPoint.State);
        var duration = (currentPathPoint.Timestamp - lastPathPoint.Timestamp).TotalSeconds;
        var part = duration > 0 ? Math.Max((time - lastPathPoint.Timestamp).TotalSeconds / duration, 0) : 1;
        var scale = (float)(duration / 3);
        return new(
            Interpolation.BezierFromCoordAndTangent(from.Position, from.Velocity, to.Position, to.Velocity, scale, (float)part), time);
    }

    /// <summary>The movement at a moment.</summary>
    public MovementSnapshot Predict(DateTime time)
    {
        if (MovementPath.Get(0) is not { } current) return new(default(Movement), time);
        var last = MovementPath.Get(-1);
        for (var ahead = 1; time >= current.Timestamp; ahead++)
        {
            if (MovementPath.Get(ahead) is not { } next) return Extrapolate(current, last, time);
            last = current;
            current = next;
        }
        return last is { } before ? Interpolate(current, before, time) : Extrapolate(current, null, time);
    }

    /// <summary>Beyond the last sample the object goes straight on, and keeps speeding up or slowing down if it did.</summary>
    public MovementSnapshot Extrapolate(MovementSnapshot currentPathPoint, MovementSnapshot? lastPathPoint, DateTime time)
    {
        var (position, velocity) = currentPathPoint.State;
        var dt = (float)(time - currentPathPoint.Timestamp).TotalSeconds;
        var speed = velocity.Length();
        if (dt == 0 || speed <= SlowestSpeed || Acceleration == 0
            || lastPathPoint?.State.Velocity.Length() is not { } formerSpeed || !IsAccelerating(formerSpeed, speed, dt))
        {
            return new(new Movement(position + velocity * dt, velocity), time);
        }
        var sign = speed > formerSpeed ? 1 : -1;
        var reached = Simulate(position, velocity / speed, speed, sign * Acceleration, sign * Damping, MaxSpeed, dt, Timestep);
        return new(new Movement(reached, (reached - position) / dt), time);
    }

    /// <summary>Whether two speeds differ enough for the change to go on for <paramref name="t"/> seconds.</summary>
    public bool IsAccelerating(float s0, float s1, float t) => MathF.Abs(s1 - s0) >= Acceleration * t * 0.5f;
}
