using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Puts a sound effect into a group.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct SeGroupValue
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public int group;
}
