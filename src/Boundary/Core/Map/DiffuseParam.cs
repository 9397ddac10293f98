/*
 * Describes one directional light in 32 bytes, with its colour as three separate ints, not one
 * packed value.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Sets a directional light of the map.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct DiffuseParam
{
    [FieldOffset(0)] public int type;
    [FieldOffset(4)] public int index;
    [FieldOffset(8)] public int r;
    [FieldOffset(12)] public int g;
    [FieldOffset(16)] public int b;
    /// <summary>
    /// Three floats, bytes 20 to 31, up to the record's end.
    /// </summary>
    [FieldOffset(20)] public Vector3 dir;
}
