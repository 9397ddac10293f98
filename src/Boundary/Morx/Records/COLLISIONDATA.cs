using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Morx;

/// <summary>A particle's question for what lies along a line, and the client's answer.</summary>
[StructLayout(LayoutKind.Explicit, Size = 56)]
public struct COLLISIONDATA
{
    [FieldOffset(0)] public int InstanceID;
    [FieldOffset(4)] public int UniqueParam; // the layers that count
    [FieldOffset(8)] public Vector3 RayStart;
    [FieldOffset(20)] public Vector3 RayEnd;
    [FieldOffset(32)] public Vector3 HitPosition;
    [FieldOffset(44)] public Vector3 HitNormal;
}
