using System.Numerics;

namespace Velmor.Game.Foundation;

/// <summary>Angles and floats as the core counts them.</summary>
public static class MathUtils
{
    const float ToRadian = MathF.PI / 180f;

    /// <summary>Turns an angle by whole circles until it lies within the limits.</summary>
    public static float ClampEulerAngle(float angle, float maxAngle = 360f, float minAngle = 0f)
    {
        if (!float.IsFinite(angle)) return angle;
        if (angle > maxAngle) return angle - 360f * MathF.Ceiling((angle - maxAngle) / 360f);
        if (angle < minAngle) return angle + 360f * MathF.Ceiling((minAngle - angle) / 360f);
        return angle;
    }

    public static Vector3 ClampEulerAngle(Vector3 vec) => new(ClampEulerAngle(vec.X), ClampEulerAngle(vec.Y), ClampEulerAngle(vec.Z));

    public static float ClampRadianFromEuler(float euler) => ClampEulerAngle(euler) * ToRadian;

    public static Vector3 ClampRadianFromEuler(Vector3 euler) => ClampEulerAngle(euler) * ToRadian;

    public static float ClampRadianToEuler(float radian) => ClampEulerAngle(radian / ToRadian);

    public static Vector3 ClampRadianToEuler(Vector3 radian) => ClampEulerAngle(radian / ToRadian);

    /// <summary>Equal but for the last digits.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    /// <summary>True for zero and the tiniest numbers next to it.</summary>
    public static bool IsFloatZero(float value) => MathF.Abs(value) < 8 * float.Epsilon;
}
