using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The timing chart of a combined action.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct CombinationHintParam
{
    [FieldOffset(0)] public int count;
    [FieldOffset(4)] public ushort frame;
    [FieldOffset(6)] public ushort index;
    [FieldOffset(8)] public nint itemPtr; // count HintBlock records
}
