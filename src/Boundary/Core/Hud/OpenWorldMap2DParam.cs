using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Shows the drawn map, or asks whether it is still up.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct OpenWorldMap2DParam
{
    [FieldOffset(0)] public int show; // 0 asks
    [FieldOffset(4)] public int mayor; // non-zero: behind a fade
}
