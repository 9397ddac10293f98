/*
 * Mirrors flat positions by the sign of X and rotations by that of Y, and normalizes vectors while
 * answering their former length.
 */
using System.Numerics;

namespace Velmor.Game.CoreBridge;

/// <summary>The operations of <see cref="Vector3Extension"/> for flat vectors.</summary>
public static class Vector2Extension
{
    public static void CorrectPositionForOrvel(this ref Vector2 position) => position.X = -position.X;

    public static void CorrectRotationForOrvel(this ref Vector2 rotation) => rotation.Y = -rotation.Y;

    public static float SafeNormalize(this ref Vector2 v) => SafeNormalize(v, out v);

    public static float SafeNormalize(Vector2 v, out Vector2 result)
    {
        // Keeps zero from being a divisor: (3, 4) goes on to become (0.6, 0.8) and answers 5,
        // while (0, 0) stays zero.
        if (v.Length() > Vector3Extension.kEpsilon) return Normalize(v, out result);
        result = Vector2.Zero;
        return 0;
    }

    public static float Normalize(this ref Vector2 v) => Normalize(v, out v);

    public static float Normalize(Vector2 v, out Vector2 result)
    {
        float length = v.Length();
        result = v / length;
        return length;
    }
}
