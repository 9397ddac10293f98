using System.Numerics;

namespace Velmor.Orvel.World;

/// <summary>
/// Lengths, headings and turns on the ground. Written out in plain arithmetic, since the results of library trigonometry and
/// of summing vector instructions differ between machines, and a run must not.
/// </summary>
static class Flat
{
    public const float HalfTurn = 3.1415927f;

    const float ManyTurns = 200 * HalfTurn;

    public static float Length(Vector3 way) => MathF.Sqrt(way.X * way.X + way.Z * way.Z);

    public static float Distance(Vector3 from, Vector3 to) => Length(to - from);

    /// <summary>The step of a length along a heading.</summary>
    public static Vector3 Step(float heading, float length) => new(Sine(heading) * length, 0, Cosine(heading) * length);

    /// <summary>The heading in which a way leads; 0 is along z, a quarter turn along x.</summary>
    public static float Heading(Vector3 way)
    {
        float x = MathF.Abs(way.X), z = MathF.Abs(way.Z);
        if (x + z == 0) return 0;
        var ratio = x < z ? x / z : z / x;
        var angle = SmallArc(ratio);
        if (x >= z) angle = HalfTurn / 2 - angle;
        if (way.Z < 0) angle = HalfTurn - angle;
        return way.X < 0 ? -angle : angle;
    }

    /// <summary>Turns towards a heading the short way round, by no more than a limit.</summary>
    public static float Turn(float from, float to, float most) =>
        Wrap(from + Math.Clamp(Wrap(to - from), -most, most));

    /// <summary>How far a heading is off another, 0 to half a turn.</summary>
    public static float Off(float heading, float other) => MathF.Abs(Wrap(heading - other));

    public static float Wrap(float angle)
    {
        // From a huge angle one turn takes nothing away. The remainder is exact, and so the same on every machine.
        if (MathF.Abs(angle) > ManyTurns) angle %= 2 * HalfTurn;
        while (angle > HalfTurn) angle -= 2 * HalfTurn;
        while (angle < -HalfTurn) angle += 2 * HalfTurn;
        return angle;
    }

    public static float Cosine(float angle) => Sine(angle + HalfTurn / 2);

    public static float Sine(float angle)
    {
        var x = Wrap(angle);
        if (x > HalfTurn / 2) x = HalfTurn - x;
        else if (x < -HalfTurn / 2) x = -HalfTurn - x;
        var s = x * x;
        return x * (1 - s / 6 * (1 - s / 20 * (1 - s / 42 * (1 - s / 72))));
    }

    // Arc tangent of 0 to 1, good to a hundred-thousandth.
    static float SmallArc(float ratio)
    {
        var s = ratio * ratio;
        return ratio * (0.9998660f + s * (-0.3302995f + s * (0.1801410f + s * (-0.0851330f + s * 0.0208351f))));
    }
}
