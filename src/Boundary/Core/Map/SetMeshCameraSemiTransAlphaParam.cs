using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Says how strongly map meshes fade that stand before the camera.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct SetMeshCameraSemiTransAlphaParam
{
    [FieldOffset(0)] public ushort mesh_id;
    [FieldOffset(2)] public ushort dummy;
    [FieldOffset(4)] public int tgtAlpha; // 128 is full strength
    [FieldOffset(8)] public int time; // frames
}
