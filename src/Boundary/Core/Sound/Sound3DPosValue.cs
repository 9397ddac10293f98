using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Moves a sound, or adds a point to a line.</summary>
[StructLayout(LayoutKind.Explicit, Size = 20)]
public struct Sound3DPosValue
{
    [FieldOffset(0)] public int no; // a handle, or the line
    [FieldOffset(4)] public int type; // 11 adds a point
    [FieldOffset(8)] public Vector3 pos;
}
