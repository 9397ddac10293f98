using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Copies of a model, each at its place in the camera's space.</summary>
[StructLayout(LayoutKind.Explicit, Size = 64)]
public struct AnyModelInfo
{
    [FieldOffset(0)] public ModelInfo header;
    [FieldOffset(36)] public int count;
    [FieldOffset(40)] public nint matrices; // three rows of four
    [FieldOffset(48)] public nint colors; // 0 for white
    [FieldOffset(56)] public nint uvMatrices; // two rows of three; may be 0
}
