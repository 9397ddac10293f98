/*
 * Names both sides of a particle's hit and carries the values of OnHitParticleParam. Attacker and
 * defender are object numbers in shorts, whereas the parameter block has an int handle for its
 * target.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>An effect strikes.</summary>
[StructLayout(LayoutKind.Explicit, Size = 48)]
public struct OnHitParticleRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_attacker;
    [FieldOffset(10)] public short m_defender;
    [FieldOffset(12)] public int m_handle;
    [FieldOffset(16)] public int m_pdtId;
    [FieldOffset(20)] public int m_fpno;
    [FieldOffset(24)] public int m_context;
    [FieldOffset(28)] public int m_damageIndex;
    [FieldOffset(32)] public int m_randValue;
    [FieldOffset(36)] public Vector3 m_cross;
}
