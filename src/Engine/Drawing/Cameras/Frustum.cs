using System.Numerics;

namespace Velmor.Engine;

/// <summary>The space that a camera sees: six planes whose normals point inwards.</summary>
public record struct Frustum(Plane Left, Plane Right, Plane Bottom, Plane Top, Plane Near, Plane Far)
{
    /// <summary>The frustum of a matrix that leads to clip space, with depth from -1 to 1.</summary>
    public static Frustum Of(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        return new(Normal(w + x), Normal(w - x), Normal(w + y), Normal(w - y), Normal(w + z), Normal(w - z));
    }

    /// <summary>False when the box lies outside for certain.</summary>
    public readonly bool Touches(in Bounds box)
    {
        var (center, extents) = (box.Center, box.Extents);
        return IsInside(Left, center, extents) && IsInside(Right, center, extents) && IsInside(Bottom, center, extents)
            && IsInside(Top, center, extents) && IsInside(Near, center, extents) && IsInside(Far, center, extents);
    }

    static bool IsInside(in Plane plane, Vector3 center, Vector3 extents) =>
        Vector3.Dot(plane.Normal, center) + plane.D + Vector3.Dot(Vector3.Abs(plane.Normal), extents) >= 0;

    static Plane Normal(Vector4 plane) => Plane.Normalize(new Plane(plane));
}
