using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Sets one of the 20 values of a message window.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct MessageValueSet
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public int idx;
    [FieldOffset(8)] public int value;
}
