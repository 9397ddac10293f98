using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A mesh, vertex by vertex.</summary>
[StructLayout(LayoutKind.Explicit, Size = 96)]
public struct MeshInfo
{
    [FieldOffset(0)] public ModelInfo header;
    [FieldOffset(36)] public int vertexCount;
    [FieldOffset(40)] public int indexCount;
    [FieldOffset(48)] public nint positions;
    [FieldOffset(56)] public nint normals; // may be 0
    [FieldOffset(64)] public nint uvs;
    [FieldOffset(72)] public nint colors;
    [FieldOffset(80)] public nint indices;
    [FieldOffset(88)] public nint uvMatrix; // two rows of three; may be 0
}
