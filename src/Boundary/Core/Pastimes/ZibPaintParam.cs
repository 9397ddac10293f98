using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Opens, steps or closes the screen for painting the mascot.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct ZibPaintParam
{
    [FieldOffset(0)] public int mode; // 0 steps, 1 opens, 2 closes
    [FieldOffset(4)] public float x; // answer: degrees to turn the mascot by
    [FieldOffset(8)] public float y; // answer: a step up or down
    [FieldOffset(12)] public int command; // the tool
    [FieldOffset(16)] public int closeQuery; // answer: 1 asked, 2 keep, 3 throw away
    [FieldOffset(20)] public int se; // handle of a sound that plays, -1 for none
}
