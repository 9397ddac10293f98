using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>How the texture that bends the picture is laid over it.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct DeformationParam
{
    [FieldOffset(4)] public short angle;
    [FieldOffset(8)] public float scale;
}
