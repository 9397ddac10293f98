/*
 * Names both sides of a blow as shorts and carries the details of OnHitParam. The four values at
 * 16 to 19 are bytes in both, so they pass between them without narrowing.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A blow lands.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct OnHitRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_attacker;
    [FieldOffset(10)] public short m_defender;
    [FieldOffset(12)] public int m_itemIndex;
    [FieldOffset(16)] public byte m_attackIndex;
    [FieldOffset(17)] public byte m_damageIndex;
    [FieldOffset(18)] public byte m_hitResult;
    [FieldOffset(19)] public byte m_randValue;
    [FieldOffset(20)] public Vector3 m_cross;
}
