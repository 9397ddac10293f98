using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Steps of an animated shape, each at its place in the camera's space.</summary>
[StructLayout(LayoutKind.Explicit, Size = 64)]
public struct ShapeInfo
{
    [FieldOffset(0)] public ModelInfo header;
    [FieldOffset(36)] public int count;
    [FieldOffset(40)] public nint numbers;
    [FieldOffset(48)] public nint matrices; // three rows of four
    [FieldOffset(56)] public nint colors; // 0 for white
}
