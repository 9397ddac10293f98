using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A member is taken elsewhere.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct SyncStatTeleportRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    /// <summary>
    /// A full int here, while SyncScoreRecord and SyncStatMbNekkoRecord hold the field of this name
    /// as a short.
    /// </summary>
    [FieldOffset(8)] public int m_orvelNo;
    [FieldOffset(12)] public short m_stat;
    [FieldOffset(14)] public short m_nextId;
}
