using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The part of the game work that outlives a game.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct CGameWorkConst
{
    [FieldOffset(0)] public byte m_bSinglePlay;
    [FieldOffset(1)] public byte m_bMark; // show the players' position marks
    [FieldOffset(2)] public Array4<byte> m_bLegacySP_top;
    [FieldOffset(6)] public byte m_language;
    [FieldOffset(7)] public byte alignbuffer_top;
}
