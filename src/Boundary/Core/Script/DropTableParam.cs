using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What one monster drops.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct DropTableParam
{
    [FieldOffset(0)] public int handle; // the monster
    [FieldOffset(4)] public Array4<short> items; // item ids
}
