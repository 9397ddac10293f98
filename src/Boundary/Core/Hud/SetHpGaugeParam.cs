using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Shows, moves or hides the gauge over an enemy.</summary>
[StructLayout(LayoutKind.Explicit, Size = 36)]
public struct SetHpGaugeParam
{
    [FieldOffset(0)] public int disp;
    [FieldOffset(4)] public Vector3 pos;
    [FieldOffset(16)] public int dispCounter; // frames left of growing in, 64 to 0
    [FieldOffset(20)] public int flashCounter;
    [FieldOffset(24)] public int gaugeSize;
    [FieldOffset(28)] public int hpMax;
    [FieldOffset(32)] public int hpNow;
}
