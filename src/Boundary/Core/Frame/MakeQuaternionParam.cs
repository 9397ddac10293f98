using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for the quaternion of Euler angles.</summary>
[StructLayout(LayoutKind.Explicit, Size = 28)]
public struct MakeQuaternionParam
{
    [FieldOffset(0)] public Vector3 rot; // Euler angles
    [FieldOffset(12)] public Quaternion quat; // answer
}
