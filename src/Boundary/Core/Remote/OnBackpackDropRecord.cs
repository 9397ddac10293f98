using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A member lays something from its bag on the ground.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct OnBackpackDropRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_objNo;
    [FieldOffset(10)] public short m_offset;
    [FieldOffset(12)] public int m_itemId;
}
