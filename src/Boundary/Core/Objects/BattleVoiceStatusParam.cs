using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What a fighter is about, for its voice.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct BattleVoiceStatusParam
{
    [FieldOffset(0)] public int stat;
    [FieldOffset(4)] public int subStat;
    [FieldOffset(8)] public int attrib;
}
