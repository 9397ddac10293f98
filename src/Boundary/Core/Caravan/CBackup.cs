using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A copy of money, equipment, inventory and commands.</summary>
[StructLayout(LayoutKind.Explicit, Size = 2256)]
public struct CBackup
{
    [FieldOffset(0)] public int m_wuz;
    [FieldOffset(4)] public Array4<short> m_equipPos_array;
    [FieldOffset(12)] public ushort m_numItem;
    [FieldOffset(14)] public Array1100<short> m_item_array;
    [FieldOffset(2214)] public Array8<short> m_comlist_array;
    [FieldOffset(2230)] public Array8<short> m_UniteComList_array;
    [FieldOffset(2246)] public short m_idxComList;
    [FieldOffset(2248)] public short m_currentWeaponIdxComList;
    [FieldOffset(2250)] public short padding1;
    [FieldOffset(2252)] public short padding2;
    [FieldOffset(2254)] public short padding3;
}
