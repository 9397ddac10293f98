/*
 * Lists up to four items for one object, in four separate shorts after its number. The fields end
 * at byte 18, while the declared size is 24.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What a monster may leave.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct InitializeDropItemRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_no;
    [FieldOffset(10)] public short m_item1;
    [FieldOffset(12)] public short m_item2;
    [FieldOffset(14)] public short m_item3;
    [FieldOffset(16)] public short m_item4;
}
