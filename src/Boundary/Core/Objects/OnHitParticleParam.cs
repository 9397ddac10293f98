/*
 * Describes a particle's hit in 40 bytes. The damage index stands before the context here but
 * after it in OnHitParticleRecord, so values must be copied field by field.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>An object was hit by a particle.</summary>
[StructLayout(LayoutKind.Explicit, Size = 40)]
public struct OnHitParticleParam
{
    [FieldOffset(0)] public int targetHandle;
    [FieldOffset(4)] public int handle;
    [FieldOffset(8)] public int pdtId;
    [FieldOffset(12)] public int fpno;
    [FieldOffset(16)] public int damageIndex;
    [FieldOffset(20)] public int context;
    [FieldOffset(24)] public int randValue;
    [FieldOffset(28)] public Vector3 cross;
}
