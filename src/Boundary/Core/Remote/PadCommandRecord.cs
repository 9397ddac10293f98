/*
 * Overlays a 16-byte message at fixed offsets: the 8-byte header, two shorts, then an int, without
 * a gap.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The ready command.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct PadCommandRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_no;
    [FieldOffset(10)] public short m_target;
    [FieldOffset(12)] public int m_command;
}
