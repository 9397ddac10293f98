using System.Runtime.InteropServices;

namespace Velmor.Boundary.Morx;

/// <summary>The room that an effect takes in the world.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct BOUNDINGSPHERE
{
    [FieldOffset(0)] public float x;
    [FieldOffset(4)] public float y;
    [FieldOffset(8)] public float z;
    [FieldOffset(12)] public float radius;
}
