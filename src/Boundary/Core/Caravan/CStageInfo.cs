using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What the core tells of a stage.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct CStageInfo
{
    [FieldOffset(0)] public int m_scriptId;
    [FieldOffset(4)] public short m_stageId;
    [FieldOffset(6)] public byte m_enabled;
    [FieldOffset(7)] public byte m_attribute; // bits 4 and 5: level
}
