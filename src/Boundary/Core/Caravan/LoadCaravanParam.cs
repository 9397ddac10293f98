using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A room member's data for the core.</summary>
[StructLayout(LayoutKind.Explicit, Size = 36)]
public struct LoadCaravanParam
{
    [FieldOffset(0)] public Array17<byte> m_name;
    [FieldOffset(17)] public byte m_slotId; // party seat
    [FieldOffset(18)] public byte m_romId; // model
    [FieldOffset(19)] public byte m_textureId;
    [FieldOffset(20)] public byte m_firstLogin;
    [FieldOffset(21)] public byte m_voice;
    [FieldOffset(22)] public short m_numMemory;
    [FieldOffset(24)] public Array4<short> m_equip;
    [FieldOffset(32)] public int m_monomane; // imitation
}
