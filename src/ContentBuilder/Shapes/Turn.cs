using System.Numerics;

namespace Velmor.ContentBuilder.Shapes;

/// <summary>Turns in degrees: first about z, then x, then y.</summary>
public static class Turn
{
    public static Quaternion By(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(y), float.DegreesToRadians(x), float.DegreesToRadians(z));

    public static Matrix4x4 Matrix(float x, float y, float z) => Matrix4x4.CreateFromQuaternion(By(x, y, z));

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var cos = Vector3.Dot(from, to);
        if (cos < -0.9999f) return Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(from, MathF.Abs(from.X) < 0.9f
            ? Vector3.UnitX : Vector3.UnitY)), MathF.PI);
        return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + cos));
    }
}
