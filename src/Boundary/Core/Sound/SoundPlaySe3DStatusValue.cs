/*
 * Has the layout of SoundPlaySe3DLineValue, but with a status where that one has the line number.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Plays a sound effect at a place.</summary>
[StructLayout(LayoutKind.Explicit, Size = 28)]
public struct SoundPlaySe3DStatusValue
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public int status;
    [FieldOffset(8)] public float r1;
    [FieldOffset(12)] public float r2;
    [FieldOffset(16)] public Vector3 pos;
}
