using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Where another member's target ring lies.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct UpdateTargetRingRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_no;
    [FieldOffset(10)] public byte m_status; // 1 it lies there, 0 it is gone
    [FieldOffset(11)] public byte m_type;
    [FieldOffset(12)] public Vector3 m_pos;
}
