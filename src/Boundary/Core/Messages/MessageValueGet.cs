using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for one of the 20 values of a message window.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct MessageValueGet
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public int idx;
}
