/*
 * Passes a number and a type as two ints, eight bytes without a gap.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Loads a sound bank.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct LoadSoundValue
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public int type;
}
