using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>One stretch of the timing chart of a combined action.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct HintBlock
{
    [FieldOffset(0)] public ushort startFrame;
    [FieldOffset(2)] public ushort endFrame;
    [FieldOffset(4)] public ushort result;
    [FieldOffset(6)] public ushort pattern;
}
