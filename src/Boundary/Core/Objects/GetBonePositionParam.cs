using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks where a bone is.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct GetBonePositionParam
{
    [FieldOffset(0)] public int boneIndex;
    [FieldOffset(4)] public Vector3 position; // answer
}
