using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Somebody takes something up or lets it go.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct CarryActionRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_no; // the carrier
    [FieldOffset(10)] public short m_target;
    [FieldOffset(12)] public short m_near;
    [FieldOffset(14)] public byte m_mode; // 0 takes up, 1 and 2 let go, 3 on a hot spot, 5 into a lava hole
    [FieldOffset(15)] public byte m_isFast;
}
