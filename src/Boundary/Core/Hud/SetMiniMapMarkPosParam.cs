using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Places a mark on the minimap; its points are not mirrored.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct SetMiniMapMarkPosParam
{
    [FieldOffset(0)] public int id;
    [FieldOffset(4)] public int type; // 13 way out, 14 to the world, 15 to the boss, 16 water gate
    [FieldOffset(8)] public float x1;
    [FieldOffset(12)] public float z1;
    [FieldOffset(16)] public float x2;
    [FieldOffset(20)] public float z2;
}
