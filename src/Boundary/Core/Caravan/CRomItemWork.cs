using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>One record of the core's item table.</summary>
[StructLayout(LayoutKind.Explicit, Size = 72)]
public struct CRomItemWork
{
    [FieldOffset(0)] public ushort m_cate; // category
    [FieldOffset(2)] public ushort m_model; // low 12 bits model, high 4 bits texture
    [FieldOffset(4)] public ushort m_equip; // wearers: bits 0 to 3 tribes, 4 and 5 genders; none means all
    [FieldOffset(6)] public ushort m_valueA;
    [FieldOffset(8)] public ushort m_attribA;
    [FieldOffset(10)] public ushort m_valueB;
    [FieldOffset(12)] public ushort m_attribB;
    [FieldOffset(14)] public ushort m_calcA;
    [FieldOffset(16)] public ushort m_scale;
    [FieldOffset(18)] public ushort m_effectPdt;
    [FieldOffset(20)] public Array6<ushort> m_effect; // 1: effect of a magic artifact
    [FieldOffset(32)] public Array12<ushort> m_ext; // 0: base price; 3 to 8: materials of a recipe
    [FieldOffset(56)] public Array8<ushort> m_se; // results of a recipe
}
