/*
 * Works from the origin, so a caller first subtracts the place it asks about; a triangle falls
 * back to its edges, and an edge to its ends.
 */
using System.Numerics;

namespace Velmor.Vusk;

/// <summary>The point of a shape that is nearest to the origin.</summary>
static class Nearest
{
    public static Vector3 Of(Vector3 a, Vector3 b) => b.LengthSquared() < a.LengthSquared() ? b : a;

    public static Vector3 OnLine(Vector3 a, Vector3 b)
    {
        var along = b - a;
        var squared = along.LengthSquared();
        return squared == 0 ? a : a + along * Math.Clamp(-Vector3.Dot(a, along) / squared, 0, 1);
    }

    public static Vector3 OnTriangle(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        // A triangle without area has a zero normal, fails these strict tests and is answered by
        // its edges, so the division isn't reached.
        return IsInside(a, b, normal) && IsInside(b, c, normal) && IsInside(c, a, normal)
            ? normal * (Vector3.Dot(a, normal) / normal.LengthSquared())
            : Of(OnLine(a, b), Of(OnLine(b, c), OnLine(c, a)));
    }

    static bool IsInside(Vector3 from, Vector3 to, Vector3 normal) => Vector3.Dot(Vector3.Cross(from, to), normal) > 0;
}
