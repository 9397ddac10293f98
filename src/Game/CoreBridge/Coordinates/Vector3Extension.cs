using System.Numerics;

namespace Velmor.Game.CoreBridge;

/// <summary>Operations that change a vector in place. The core's world is the mirror image of ours: one call converts both ways.</summary>
public static class Vector3Extension
{
    /// <summary>Shorter vectors have no direction.</summary>
    public const float kEpsilon = 1e-5f;

    public static void CorrectPositionForOrvel(this ref Vector3 position) => position.X = -position.X;

    /// <summary>For Euler angles.</summary>
    public static void CorrectRotationForOrvel(this ref Vector3 rotation) => rotation.Y = -rotation.Y;

    /// <summary>Makes the vector one long, or zero when it has no direction, and answers its former length.</summary>
    public static float SafeNormalize(this ref Vector3 v) => SafeNormalize(v, out v);

    public static float SafeNormalize(Vector3 v, out Vector3 result)
    {
        if (v.Length() > kEpsilon) return Normalize(v, out result);
        result = Vector3.Zero;
        return 0;
    }

    /// <summary>The same for a vector that surely has a direction.</summary>
    public static float Normalize(this ref Vector3 v) => Normalize(v, out v);

    public static float Normalize(Vector3 v, out Vector3 result)
    {
        float length = v.Length();
        result = v / length;
        return length;
    }
}
