using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for the pictures of a layer.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct LoadLayerParam
{
    [FieldOffset(0)] public int layerNo;
    [FieldOffset(4)] public int nameLength;
    [FieldOffset(8)] public nint namePtr; // the bundle, not terminated
}
