using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The shop that a member stands in.</summary>
[StructLayout(LayoutKind.Explicit, Size = 56)]
public struct CShopData
{
    [FieldOffset(0)] public byte m_mode; // shop mode
    [FieldOffset(1)] public Array3<byte> padding1_array;
    [FieldOffset(4)] public short m_raito; // price ratio
    [FieldOffset(6)] public short m_item_cnt; // number of goods
    [FieldOffset(8)] public Array16<short> m_item_array; // goods
    [FieldOffset(40)] public Array4<int> m_recipe_array; // smith recipes offered
}
