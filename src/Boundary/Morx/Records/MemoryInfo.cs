using System.Runtime.InteropServices;

namespace Velmor.Boundary.Morx;

/// <summary>What the runtime holds: a number of files, and bytes.</summary>
[StructLayout(LayoutKind.Explicit, Size = 20)]
public struct MemoryInfo
{
    [FieldOffset(0)] public int Count;
    [FieldOffset(4)] public int Size;
    [FieldOffset(8)] public int VertexBufferSize;
    [FieldOffset(12)] public int IndexBufferSize;
    [FieldOffset(16)] public int TextureSize;
}
