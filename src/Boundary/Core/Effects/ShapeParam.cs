/*
 * Passes an animated shape as raw addresses, with counts and sizes beside them because a pointer
 * carries no length.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Hands over an animated shape of sprites.</summary>
[StructLayout(LayoutKind.Explicit, Size = 124)]
public struct ShapeParam
{
    [FieldOffset(0)] public Array32<byte> name;
    /// <summary>
    /// Eight pointers of 8 bytes fill offsets 32 to 95, which needs a 64-bit process.
    /// </summary>
    [FieldOffset(32)] public Array8<nint> textureNames; // 32 bytes each
    [FieldOffset(96)] public nint displayList;
    [FieldOffset(104)] public nint shape;
    [FieldOffset(112)] public uint textureCount;
    [FieldOffset(116)] public uint displayListSize;
    [FieldOffset(120)] public uint shapeSize;
}
