using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for one bit of a collision group's mask.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct GetIdGrpBitParam
{
    [FieldOffset(0)] public int grp;
    [FieldOffset(4)] public int bit;
}
