using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A player's items as the cores of a room share them.</summary>
[StructLayout(LayoutKind.Explicit, Size = 2228)]
public struct ItemStorageParam
{
    [FieldOffset(0)] public Array550<int> m_item;
    [FieldOffset(2200)] public Array2<int> m_equip;
    [FieldOffset(2208)] public Array4<int> m_comlist;
    [FieldOffset(2224)] public short currentWeaponItem;
    [FieldOffset(2226)] public short currentWeaponIdxComList;
}
