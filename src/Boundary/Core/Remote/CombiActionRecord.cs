using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A spell or a gathered blow, alone or joined with others.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct CombiActionRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_no;
    [FieldOffset(10)] public short m_type;
    [FieldOffset(12)] public int m_itemIndex;
    [FieldOffset(16)] public int m_attribute;
    [FieldOffset(20)] public int m_combiCount;
}
