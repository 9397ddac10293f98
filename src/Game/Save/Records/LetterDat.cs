using MessagePack;

namespace Velmor.Game.Save;

/// <summary>One letter, as the core's letter record holds it.</summary>
[MessagePackObject]
public sealed class LetterDat
{
    [Key(0)] public uint m_flags;
    [Key(1)] public uint m_replyFlags;
    [Key(2)] public uint m_bSentWuz;
    [Key(3)] public uint m_sentItem;
    [Key(4)] public uint m_response;
    [Key(5)] public uint m_item_EXT;
    [Key(6)] public uint m_sentItem_EXT;
    [Key(7)] public ushort m_mesValue_array_00;
    [Key(8)] public ushort m_mesValue_array_01;
    [Key(9)] public ushort m_mesValue_array_02;
    [Key(10)] public ushort m_mesValue_array_03;
}
