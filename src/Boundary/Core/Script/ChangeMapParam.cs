using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for another map.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct ChangeMapParam
{
    [FieldOffset(0)] public int stage;
    [FieldOffset(4)] public int zone;
    [FieldOffset(8)] public int shouldLoadEffect; // non-zero: with the map's effects
}
