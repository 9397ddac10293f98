using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The common head of every core object work.</summary>
[StructLayout(LayoutKind.Explicit, Size = 184)]
public struct CGObjWork
{
    [FieldOffset(0)] public int m_type; // -1 none, 0 caravan, 1 monster
    [FieldOffset(4)] public int m_no;
    [FieldOffset(8)] public nint m_pG;
    [FieldOffset(16)] public int m_romno; // data number
    [FieldOffset(20)] public ushort m_model;
    [FieldOffset(22)] public ushort m_tex;
    [FieldOffset(24)] public ushort m_anim;
    [FieldOffset(26)] public ushort m_hpMax;
    [FieldOffset(28)] public ushort m_hpNow;
    [FieldOffset(30)] public ushort m_str; // strength
    [FieldOffset(32)] public ushort m_iq; // magic
    [FieldOffset(34)] public ushort m_vit; // defence
    [FieldOffset(36)] public ushort dummy1;
    [FieldOffset(38)] public ushort dummy2;
    [FieldOffset(40)] public nint m_dam;
    [FieldOffset(48)] public Array11<ushort> m_regist_array; // resistances
    [FieldOffset(70)] public Array39<ushort> m_sta_array; // ailment counters: 2 poison, 3 stone
    [FieldOffset(148)] public Array16<ushort> m_parSlot_array;
    [FieldOffset(180)] public ushort dummy3;
    [FieldOffset(182)] public ushort dummy4;
}
