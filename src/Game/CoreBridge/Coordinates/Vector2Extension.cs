using System.Numerics;

namespace Velmor.Game.CoreBridge;

/// <summary>The operations of <see cref="Vector3Extension"/> for flat vectors.</summary>
public static class Vector2Extension
{
    public static void CorrectPositionForOrvel(this ref Vector2 position) => position.X = -position.X;

    public static void CorrectRotationForOrvel(this ref Vector2 rotation) => rotation.Y = -rotation.Y;

    public static float SafeNormalize(this ref Vector2 v)
    {
        float length = v.Length();
        if (length <= Vector3Extension.kEpsilon)
        {
            v = Vector2.Zero;
            return 0;
        }
        v /= length;
        return length;
    }
}
