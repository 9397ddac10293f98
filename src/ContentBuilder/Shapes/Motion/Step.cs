using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>
/// The way of a foot while its owner moves on: it stands on one spot of the ground for a part of each turn, and so goes
/// back under the body exactly as fast as the body goes forward.
/// </summary>
/// <param name="Speed">Units a second.</param>
/// <param name="Seconds">A turn: both feet have stepped once.</param>
/// <param name="OnGround">The part of a turn during which a foot stands.</param>
/// <param name="Lift">How high the foot is carried forward.</param>
public sealed record Step(float Speed, float Seconds, float OnGround, float Lift)
{
    /// <summary>How far the foot stands before and behind the body at most.</summary>
    public float Half => Speed * Seconds * OnGround / 2;

    public bool Stands(float t) => Wrap(t) <= OnGround;

    /// <summary>Height and place along z, and how far the toes point down in degrees.</summary>
    public (Vector3 At, float Toes) Foot(float t)
    {
        t = Wrap(t);
        if (t <= OnGround) return (new(0, 0, Half - 2 * Half * t / OnGround), 0);
        var air = (t - OnGround) / (1 - OnGround);
        // Leaves and meets the ground at the speed of the ground, so that the foot doesn't jerk.
        var speed = -2 * Half / OnGround * (1 - OnGround);
        var z = Hermite(-Half, speed, Half, speed, air);
        return (new(0, Lift * MathF.Pow(MathF.Sin(air * MathF.PI), 0.9f), z),
            Course.Through(air, (0, 0), (0.3f, 40), (0.75f, -12), (1, 0)));
    }

    static float Wrap(float t) => t - MathF.Floor(t);

    static float Hermite(float a, float speedA, float b, float speedB, float t)
    {
        var (t2, t3) = (t * t, t * t * t);
        return a * (2 * t3 - 3 * t2 + 1) + speedA * (t3 - 2 * t2 + t) + b * (3 * t2 - 2 * t3) + speedB * (t3 - t2);
    }
}
