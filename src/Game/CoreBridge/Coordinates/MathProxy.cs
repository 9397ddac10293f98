using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.CoreBridge;

/// <summary>Does for the core what depends on our way of turning things.</summary>
public static unsafe class MathProxy
{
    const float ToDegrees = 57.29578f;

    /// <summary>So near to straight up or down, the other two angles can't be told apart.</summary>
    const float PoleMargin = 0.001f;

    /// <summary>Answers the quaternion of Euler angles, and the angles themselves in degrees.</summary>
    public static void MakeQuaternion(nint record)
    {
        var param = (MakeQuaternionParam*)record;
        param->rot *= ToDegrees;
        param->quat = Rotations.FromEuler(param->rot);
    }

    /// <summary>In degrees. The matrix turns by the y angle first, then by x, then by z, and is read as row and column.</summary>
    public static Vector3 EulerAnglesFromMatrix(in Matrix4x4 r) => ToDegrees * (MathF.Abs(MathF.Abs(r[2, 1]) - 1) < PoleMargin
        ? new Vector3(MathF.CopySign(MathF.PI / 2, r[2, 1]), 0, MathF.Atan2(r[1, 0], r[0, 0]))
        : new Vector3(MathF.Asin(r[2, 1]), MathF.Atan2(-r[2, 0], r[2, 2]), MathF.Atan2(-r[0, 1], r[1, 1])));
}
