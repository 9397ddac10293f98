/*
 * Describes a blow by its target, result and crossing point; the attacker has no field here, while
 * OnHitRecord names both sides. Four single bytes share offsets 4 to 7.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>An object was hit.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct OnHitParam
{
    [FieldOffset(0)] public int targetHandle;
    [FieldOffset(4)] public byte attackIndex;
    [FieldOffset(5)] public byte damageIndex;
    [FieldOffset(6)] public byte hitResult;
    [FieldOffset(7)] public byte randValue;
    [FieldOffset(8)] public int itemNo;
    [FieldOffset(12)] public Vector3 cross;
}
