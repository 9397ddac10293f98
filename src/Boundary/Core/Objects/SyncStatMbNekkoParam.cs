/*
 * Carries a target id and two further points as pairs of X and Z, without a height, in 20 bytes.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The targets of the root monster.</summary>
[StructLayout(LayoutKind.Explicit, Size = 20)]
public struct SyncStatMbNekkoParam
{
    [FieldOffset(0)] public int targetId;
    [FieldOffset(4)] public float posX2;
    [FieldOffset(8)] public float posZ2;
    [FieldOffset(12)] public float posX3;
    [FieldOffset(16)] public float posZ3;
}
