using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What counts for the bonus of a stage.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct CBonusCounter
{
    [FieldOffset(0)] public ushort m_cntKillMonster;
    [FieldOffset(2)] public ushort m_cntGetItem;
    [FieldOffset(4)] public ushort m_cntDie;
    [FieldOffset(6)] public ushort m_cntBonusUp;
    [FieldOffset(8)] public ushort m_cntBonusDown;
    [FieldOffset(10)] public ushort padding1;
    [FieldOffset(12)] public ushort padding2;
    [FieldOffset(14)] public ushort padding3;
}
