using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>New places for the vertices of a model.</summary>
[StructLayout(LayoutKind.Explicit, Size = 48)]
public struct MorphInfo
{
    [FieldOffset(0)] public ModelInfo header;
    [FieldOffset(36)] public int vertexCount;
    [FieldOffset(40)] public nint positions;
}
