using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Outlines of corners in a plane, the last joined to the first.</summary>
public static class Polygon
{
    /// <summary>How far a point is from the outline; negative inside.</summary>
    public static float Distance(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        var nearest = float.PositiveInfinity;
        var inside = false;
        var b = corners[^1];
        foreach (var a in corners)
        {
            var edge = b - a;
            var to = point - a;
            var along = edge == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(to, edge) / edge.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, (to - edge * along).LengthSquared());
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (point.Y - a.Y) * edge.X / edge.Y) inside = !inside;
            b = a;
        }
        return MathF.Sqrt(nearest) * (inside ? -1 : 1);
    }
}
