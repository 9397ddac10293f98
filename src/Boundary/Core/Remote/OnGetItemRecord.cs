/*
 * Packs four shorts behind the eight-byte header, which fills the 16 bytes exactly; each number is
 * limited to 32767.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Another member has found an artifact.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct OnGetItemRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_caravanNo;
    [FieldOffset(10)] public short m_itemNo;
    [FieldOffset(12)] public short m_num;
    [FieldOffset(14)] public short m_type;
}
