/*
 * Names a bone, one axis and an amount, so each block describes a turn about a single axis.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Turns one bone.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct SetBoneLocalRotationParam
{
    [FieldOffset(0)] public int boneIndex;
    [FieldOffset(4)] public int axis;
    [FieldOffset(8)] public float rot;
}
