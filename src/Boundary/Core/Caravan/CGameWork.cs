using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The state of the game, in the memory of the core.</summary>
[StructLayout(LayoutKind.Explicit, Size = 6184)]
public struct CGameWork
{
    [FieldOffset(0)] public CGameWorkConst m_workConst;
    [FieldOffset(8)] public ulong m_McFormatId;
    [FieldOffset(16)] public int m_year;
    [FieldOffset(20)] public int m_mana; // 1 to 3 show other parts of the crystal
    [FieldOffset(24)] public int m_location;
    [FieldOffset(28)] public int m_playTime;
    [FieldOffset(32)] public Array4<int> m_player_top; // caravan member of each party seat, 0 the local player
    [FieldOffset(48)] public Array16<int> m_clear_top;
    [FieldOffset(112)] public Array16<int> m_water_top;
    [FieldOffset(176)] public int m_xtalAttrib;
    [FieldOffset(180)] public Array5<int> m_stream_top;
    [FieldOffset(200)] public Array8<int> m_gimmickFlag_top;
    [FieldOffset(232)] public Array4<int> m_hostFlag_top;
    [FieldOffset(248)] public Array9<int> m_areaUnlockFlag;
    [FieldOffset(284)] public uint m_DataId;
    [FieldOffset(288)] public Array256<short> m_evtWord_top;
    [FieldOffset(800)] public short m_battleStage;
    [FieldOffset(802)] public short m_battleZone;
    [FieldOffset(804)] public Array4096<byte> m_like_top; // friendship
    [FieldOffset(4900)] public Array17<byte> m_village_top; // core encoding, zero-terminated
    [FieldOffset(4917)] public Array256<byte> m_evtFlag_top;
    [FieldOffset(5173)] public byte m_bBossStage;
    [FieldOffset(5174)] public byte m_bDemo;
    [FieldOffset(5175)] public byte m_bGameOver;
    [FieldOffset(5176)] public byte m_bSingleMenuTrigger; // single-play menu requested
    [FieldOffset(5177)] public byte m_bSingleMenu; // single-play menu open
    [FieldOffset(5178)] public byte m_zibLink;
    [FieldOffset(5179)] public byte m_SetDataIdFlg;
    [FieldOffset(5180)] public Array1000<byte> m_ItemStorage; // the caravan's item storage
}
