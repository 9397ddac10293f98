using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Says where map meshes fade that stand before the camera.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct SetMeshCameraSemiTransRangeParam
{
    [FieldOffset(0)] public ushort mesh_id;
    [FieldOffset(2)] public ushort dummy;
    [FieldOffset(4)] public float rangeSta; // nearer than this they are faded as far as they go
    [FieldOffset(8)] public float rangeEnd; // farther than this they are solid
    [FieldOffset(12)] public float rangeNoDrawSta; // the same for vanishing wholly
    [FieldOffset(16)] public float rangeNoDrawEnd;
    [FieldOffset(20)] public float radAngle; // from the line of sight to the rim of the cone in which they fade
}
