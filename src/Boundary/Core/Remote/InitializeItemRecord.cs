/*
 * Carries an item's number, state and position. Both states are single bytes here but shorts in
 * SharedParam, so they hold 0 to 255 at most.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Where an item lies that nobody carries.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct InitializeItemRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_no;
    [FieldOffset(10)] public byte m_stat;
    [FieldOffset(11)] public byte m_subStat;
    [FieldOffset(12)] public Vector3 m_pos;
}
