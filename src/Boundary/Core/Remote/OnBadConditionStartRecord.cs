/*
 * Adds a time to the object and ailment. The fields end at byte 20 of the 24 declared.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>An ailment begins.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct OnBadConditionStartRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public int m_objNo;
    [FieldOffset(12)] public int m_sta;
    [FieldOffset(16)] public int m_time;
}
