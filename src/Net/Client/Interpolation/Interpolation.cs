using System.Numerics;

namespace Velmor.Net.Client.Interpolation;

/// <summary>Lines and cubic curves; <c>t</c> runs from 0 at the first point to 1 at the last.</summary>
public static class Interpolation
{
    /// <summary>A point on a line.</summary>
    public static float Linear(float p0, float p1, float t) => p0 + (p1 - p0) * t;

    /// <summary>A point on a line.</summary>
    public static Vector3 Linear(Vector3 p0, Vector3 p1, float t) => p0 + (p1 - p0) * t;

    /// <summary>A point on a cubic curve.</summary>
    public static Vector3 Bezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var s = 1 - t;
        return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
    }

    /// <summary>A point on a cubic curve.</summary>
    public static float Bezier(float p0, float p1, float p2, float p3, float t) => Bezier(new Vector3(p0), new(p1), new(p2), new(p3), t).X;

    /// <summary>How fast a cubic curve changes with <c>t</c>.</summary>
    public static Vector3 BezierDerivative(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var s = 1 - t;
        return 3 * s * s * (p1 - p0) + 6 * s * t * (p2 - p1) + 3 * t * t * (p3 - p2);
    }

    /// <summary>How fast a cubic curve changes with <c>t</c>.</summary>
    public static float BezierDerivative(float p0, float p1, float p2, float p3, float t) =>
        BezierDerivative(new Vector3(p0), new(p1), new(p2), new(p3), t).X;

    /// <summary>The curve between two movements. The velocity that comes out is per unit of <c>t</c>, not per second.</summary>
    public static Movement BezierFromCoordAndTangent(Vector3 p0, Vector3 v0, Vector3 p1, Vector3 v1, float scale, float t)
    {
        var c1 = p0 + v0 * scale;
        var c2 = p1 - v1 * scale;
        return new Movement(Bezier(p0, c1, c2, p1, t), BezierDerivative(p0, c1, c2, p1, t));
    }
}
