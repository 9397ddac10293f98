/*
 * Carries the new state and sub-state as shorts, the width SharedParam keeps them in, with a flag
 * word filling the last two bytes.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>An object begins to do something else.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct OnChangeStatRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_objNo;
    [FieldOffset(10)] public short m_stat;
    [FieldOffset(12)] public short m_subStat;
    [FieldOffset(14)] public short m_statFlag;
}
