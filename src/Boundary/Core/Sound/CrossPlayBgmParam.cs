using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Changes over to other music.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct CrossPlayBgmParam
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public int time; // in frames
}
