/*
 * Shares its offsets with SoundPlaySe3DStatusValue; only the second int differs, which here picks
 * the line.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Plays a sound effect along a line.</summary>
[StructLayout(LayoutKind.Explicit, Size = 28)]
public struct SoundPlaySe3DLineValue
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public int lineNo;
    [FieldOffset(8)] public float r1;
    [FieldOffset(12)] public float r2;
    /// <summary>
    /// Three floats from byte 16 on, which end exactly at the declared 28.
    /// </summary>
    [FieldOffset(16)] public Vector3 pos;
}
