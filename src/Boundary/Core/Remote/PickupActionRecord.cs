/*
 * Matches PadCommandRecord offset for offset, so the layout of the body does not tell the two
 * apart; the header carries the type.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Somebody picks something up.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct PickupActionRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_no;
    [FieldOffset(10)] public short m_target;
    [FieldOffset(12)] public int m_command;
}
