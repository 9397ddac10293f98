using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.CoreBridge;

/// <summary>Does for the core what depends on our way of turning things.</summary>
public static unsafe class MathProxy
{
    const float ToDegrees = 57.29578f;

    /// <summary>Answers the quaternion of Euler angles, and the angles themselves in degrees.</summary>
    public static void MakeQuaternion(nint record)
    {
        var param = (MakeQuaternionParam*)record;
        param->rot *= ToDegrees;
        param->quat = Rotations.FromEuler(param->rot);
    }
}
