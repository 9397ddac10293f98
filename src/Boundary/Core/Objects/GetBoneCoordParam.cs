using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for a point near a bone.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct GetBoneCoordParam
{
    [FieldOffset(0)] public int boneIndex;
    [FieldOffset(4)] public int useOffset;
    [FieldOffset(8)] public Vector3 offset;
    [FieldOffset(20)] public Vector3 position; // answer
}
