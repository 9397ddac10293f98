using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for a map to be loaded ahead.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct LoadMapParam
{
    [FieldOffset(0)] public int stage;
    [FieldOffset(4)] public int zone;
}
