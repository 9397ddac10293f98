using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Caravan;

/// <summary>
/// Finds the texture coordinate of a point on a triangle. The line from each corner through the point divides the opposite edge;
/// the same three lines, drawn in the texture, cross at the answer.
/// </summary>
public static class TriangleTexture
{
    /// <param name="mesh">The one whose triangle was hit.</param>
    public static Vector2 GetTextureUV(in CollisionHit hit, Mesh mesh)
    {
        var first = hit.Triangle * 3;
        var submesh = 0;
        while (first >= mesh.Submeshes[submesh].Length) first -= mesh.Submeshes[submesh++].Length;
        var indexes = mesh.Submeshes[submesh];
        var toWorld = hit.Collider.Transform.LocalToWorld;
        return At(hit.Point, CornerOf(indexes[first]), CornerOf(indexes[first + 1]), CornerOf(indexes[first + 2]));

        Corner CornerOf(int vertex) => new(Vector3.Transform(mesh.Positions[vertex], toWorld), mesh.TextureCoordinates[vertex]);
    }

    public static Vector2 At(Vector3 point, Corner a, Corner b, Corner c)
    {
        var fromA = WayInTexture(point, a, b, c);
        var fromB = WayInTexture(point, b, c, a);
        var fromC = WayInTexture(point, c, a, b);
        var sum = CalcCrossPoint2D(fromB, fromA, b.Texture, a.Texture)
            + CalcCrossPoint2D(fromC, fromB, c.Texture, b.Texture)
            + CalcCrossPoint2D(fromA, fromC, a.Texture, c.Texture);
        return sum / 3;
    }

    /// <summary>Where the line from p0 through pt meets the edge that leaves p1 along u12, as a part of its length.</summary>
    public static float CalcDivideRatio(Vector3 p0, Vector3 p1, Vector3 pt, Vector3 u12, float len01)
    {
        if (MathUtils.IsFloatZero(len01)) return 0;
        Vector3Extension.SafeNormalize(pt - p0, out var way);
        if (Crossing(way, u12, p0, p1) is not { } along) return 0;
        var ratio = MathF.Max(along, 0) / len01;
        if (ratio > 1) Current.Log.Warning("ZibWarn: 交点が辺の長さを超過しているので、補正します");
        return MathF.Min(ratio, 1);
    }

    /// <summary>Where the lines through two points cross; pt0 when they run side by side.</summary>
    public static Vector2 CalcCrossPoint2D(Vector2 dir0, Vector2 dir1, Vector2 pt0, Vector2 pt1) =>
        Crossing(new(dir0, 0), new(dir1, 0), new(pt0, 0), new(pt1, 0)) is { } along ? pt1 + dir1 * along : pt0;

    /// <summary>How far from pt1 its line comes nearest to that of pt0; null for parallel lines.</summary>
    static float? Crossing(Vector3 dir0, Vector3 dir1, Vector3 pt0, Vector3 pt1)
    {
        var cosine = Vector3.Dot(dir0, dir1);
        var divisor = cosine * cosine - 1;
        return MathUtils.IsFloatZero(divisor) ? null : Vector3.Dot(pt0 - pt1, cosine * dir0 - dir1) / divisor;
    }

    static Vector2 WayInTexture(Vector3 point, Corner from, Corner edgeStart, Corner edgeEnd)
    {
        var length = Vector3Extension.SafeNormalize(edgeEnd.Position - edgeStart.Position, out var edge);
        var ratio = CalcDivideRatio(from.Position, edgeStart.Position, point, edge, length);
        var way = Vector2.Lerp(edgeStart.Texture, edgeEnd.Texture, ratio) - from.Texture;
        way.SafeNormalize();
        return way;
    }

    public readonly record struct Corner(Vector3 Position, Vector2 Texture);
}
