/*
 * Names the object and the ailment at the same offsets as OnBadConditionStartRecord, but carries
 * no time.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>An ailment ends.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct OnBadConditionFinishRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public int m_objNo;
    [FieldOffset(12)] public int m_sta;
}
