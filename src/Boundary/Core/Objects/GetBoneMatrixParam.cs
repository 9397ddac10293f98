using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for the place of a bone, as a matrix if wanted.</summary>
[StructLayout(LayoutKind.Explicit, Size = 84)]
public struct GetBoneMatrixParam
{
    [FieldOffset(0)] public int boneIndex;
    [FieldOffset(4)] public GetBoneMatrixMode mode;
    [FieldOffset(8)] public Vector3 position; // answer
    [FieldOffset(20)] public Matrix4x4 matrix; // answer
}
