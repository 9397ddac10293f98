using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The fog of the map.</summary>
[StructLayout(LayoutKind.Explicit, Size = 20)]
public struct FogParam
{
    [FieldOffset(0)] public int red; // 0 to 255
    [FieldOffset(4)] public int green; // 0 to 255
    [FieldOffset(8)] public int blue; // 0 to 255
    [FieldOffset(12)] public float fogNear; // start distance
    [FieldOffset(16)] public float fogFar; // end distance
}
