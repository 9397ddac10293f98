using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Morx;

/// <summary>Where a particle is, and was a step before.</summary>
[StructLayout(LayoutKind.Explicit, Size = 40)]
public struct POSITIONNOTIFICATION_DATA
{
    [FieldOffset(0)] public int InstanceID;
    [FieldOffset(4)] public int UniqueParam;
    [FieldOffset(8)] public ulong InternalID;
    [FieldOffset(16)] public Vector3 Position;
    [FieldOffset(28)] public Vector3 PositionPrevious;
}
