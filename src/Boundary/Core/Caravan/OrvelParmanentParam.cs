using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The flags that outlive a stage, as the cores of a room share them.</summary>
[StructLayout(LayoutKind.Explicit, Size = 1256)]
public struct OrvelParmanentParam
{
    [FieldOffset(0)] public Array4<int> m_carryType;
    [FieldOffset(16)] public Array4<int> m_carryItem;
    [FieldOffset(32)] public Array8<int> m_keyFlag;
    [FieldOffset(64)] public Array8<int> m_lockFlag;
    [FieldOffset(96)] public Array8<int> m_gimmickFlag;
    [FieldOffset(128)] public Array16<int> m_exGimmickFlag;
    [FieldOffset(192)] public Array128<int> m_evtWord;
    [FieldOffset(704)] public Array64<int> m_evtFlag;
    [FieldOffset(960)] public int m_mjIndex;
    [FieldOffset(964)] public int m_treasureGetFlag0;
    [FieldOffset(968)] public int m_treasureGetFlag1;
    [FieldOffset(972)] public int m_dungeonTimerCount;
    [FieldOffset(976)] public int m_year;
    [FieldOffset(980)] public int m_mana;
    [FieldOffset(984)] public int m_xtalAttribute;
    [FieldOffset(988)] public int dummy1;
    [FieldOffset(992)] public Array16<int> m_clear;
    [FieldOffset(1056)] public Array16<int> m_water;
    [FieldOffset(1120)] public Array8<int> m_gimmickStatus;
    [FieldOffset(1152)] public Array4<int> m_hostFlag;
    [FieldOffset(1168)] public Array4<int> m_numMemory;
    [FieldOffset(1184)] public Array9<long> m_bitSpawn; // spawn bits

    /// <summary>Takes over everything but the reserved word.</summary>
    public void update(in OrvelParmanentParam param)
    {
        int reserved = dummy1;
        this = param;
        dummy1 = reserved;
    }

    /// <summary>Takes over what follows the players from stage to stage.</summary>
    public void updateParts(in OrvelParmanentParam param, bool withGimmik)
    {
        m_evtWord = param.m_evtWord;
        m_evtFlag = param.m_evtFlag;
        m_bitSpawn = param.m_bitSpawn;
        m_mjIndex = param.m_mjIndex;
        m_treasureGetFlag0 = param.m_treasureGetFlag0;
        m_treasureGetFlag1 = param.m_treasureGetFlag1;
        m_carryType = param.m_carryType;
        m_carryItem = param.m_carryItem;
        m_numMemory = param.m_numMemory;
        if (withGimmik)
            m_gimmickFlag = param.m_gimmickFlag;
    }
}
