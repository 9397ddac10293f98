/*
 * Gives both points by X and Z alone, without a height.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A monster's state with two points on the ground.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct SyncStatMbNekkoRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_orvelNo;
    [FieldOffset(10)] public short m_targetNo;
    [FieldOffset(12)] public float m_posX2;
    [FieldOffset(16)] public float m_posZ2;
    [FieldOffset(20)] public float m_posX3;
    /// <summary>
    /// Ends at byte 28; the declared size of 32 rounds the message up to a multiple of 8.
    /// </summary>
    [FieldOffset(24)] public float m_posZ3;
}
