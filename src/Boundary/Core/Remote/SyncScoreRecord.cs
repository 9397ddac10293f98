/*
 * Places six 16-bit fields behind the message header.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A member's counters, as the room keeps them.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct SyncScoreRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public ushort m_cntKillMonster;
    [FieldOffset(10)] public ushort m_cntGetItem;
    [FieldOffset(12)] public ushort m_cntDie;
    [FieldOffset(14)] public ushort m_cntBonusUp;
    [FieldOffset(16)] public ushort m_cntBonusDown;
    /// <summary>
    /// The fields end at byte 20; the declared size of 24 adds four unused bytes to keep the length
    /// a multiple of 8.
    /// </summary>
    [FieldOffset(18)] public short m_orvelNo;
}
