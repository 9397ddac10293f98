using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Puts an object on a drawing layer.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct SetObjectLayerParam
{
    [FieldOffset(0)] public int layer;
    [FieldOffset(4)] public int recursive;
}
