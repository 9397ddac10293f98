using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A letter that a member received.</summary>
[StructLayout(LayoutKind.Explicit, Size = 40)]
public struct CLetterWork
{
    [FieldOffset(0)] public uint m_flags; // opened and state bits
    [FieldOffset(4)] public uint m_replyFlags; // sent and reply bits
    [FieldOffset(8)] public uint m_bSentWuz;
    [FieldOffset(12)] public uint m_sentItem;
    [FieldOffset(16)] public uint m_response;
    [FieldOffset(20)] public uint m_item_EXT;
    [FieldOffset(24)] public uint m_sentItem_EXT;
    [FieldOffset(28)] public uint padding;
    [FieldOffset(32)] public Array4<ushort> m_mesValue_array; // values inserted into the text
}
