using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Boost values of a member.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct CBoost
{
    [FieldOffset(0)] public byte m_reduceCast;
    [FieldOffset(1)] public byte m_reduceCharge;
    [FieldOffset(2)] public byte m_increaseMagic;
    [FieldOffset(3)] public byte m_reduceMagic;
    [FieldOffset(4)] public byte m_regene;
    [FieldOffset(5)] public byte m_chargeDamage;
    [FieldOffset(6)] public byte m_magicDamage;
    [FieldOffset(7)] public byte padding;
}
