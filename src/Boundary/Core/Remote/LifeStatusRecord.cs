using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The hit points of an object have changed.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct LifeStatusRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public int m_nowHp;
    [FieldOffset(12)] public int m_maxHp;
    [FieldOffset(16)] public int m_diffHp;
    [FieldOffset(20)] public short m_objIndex;
    [FieldOffset(22)] public short m_otherIndex; // who brought the change, 0 for nobody
}
