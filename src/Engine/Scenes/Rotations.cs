using System.Numerics;

namespace Velmor.Engine;

/// <summary>Turns between quaternions, Euler angles in degrees (around z, then x, then y) and viewing directions.</summary>
public static class Rotations
{
    const float ToRadians = MathF.PI / 180f;

    /// <summary>The rotation that turns around z, then x, then y by these degrees.</summary>
    public static Quaternion FromEuler(Vector3 degrees)
    {
        var r = degrees * ToRadians;
        return Quaternion.CreateFromYawPitchRoll(r.Y, r.X, r.Z);
    }

    /// <summary>Degrees from 0 to 360 that give this rotation again.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var sinX = Math.Clamp(2f * (q.W * q.X - q.Y * q.Z), -1f, 1f);
        float x, y, z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            // Looking straight up or down: y and z turn around the same axis, so z is left at 0.
            x = MathF.CopySign(MathF.PI / 2f, sinX);
            y = 2f * MathF.Atan2(q.Y, q.W);
            z = 0f;
        }
        else
        {
            x = MathF.Asin(sinX);
            y = MathF.Atan2(2f * (q.W * q.Y + q.X * q.Z), 1f - 2f * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2f * (q.W * q.Z + q.X * q.Y), 1f - 2f * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Degrees(x), Degrees(y), Degrees(z));
    }

    /// <summary>The rotation that looks along a direction; the identity when there is no direction.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        if (forward.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-12f) x = Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    static float Degrees(float radians)
    {
        var degrees = radians / ToRadians;
        return degrees < 0f ? degrees + 360f : degrees;
    }
}
