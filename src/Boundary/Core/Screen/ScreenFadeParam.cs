/*
 * Packs a fade request into 48 bytes without a gap, given 8-byte pointers: the address, eight
 * 4-byte fields, then two colours of four single bytes.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Starts a fade of the screen.</summary>
[StructLayout(LayoutKind.Explicit, Size = 48)]
public struct ScreenFadeParam
{
    /// <summary>
    /// Pointer-sized, so it fills the eight bytes before fadeType only in a 64-bit process.
    /// </summary>
    [FieldOffset(0)] public nint target; // a position in the core's memory, or 0
    [FieldOffset(8)] public int fadeType; // 0 cross, 1 filter, 2 fill, 3 bars
    [FieldOffset(12)] public int fadeOut;
    [FieldOffset(16)] public int type;
    [FieldOffset(20)] public float height;
    [FieldOffset(24)] public float zoom;
    [FieldOffset(28)] public float r;
    [FieldOffset(32)] public float rscale;
    [FieldOffset(36)] public int frame;
    [FieldOffset(40)] public byte red;
    [FieldOffset(41)] public byte green;
    [FieldOffset(42)] public byte blue;
    [FieldOffset(43)] public byte alpha;
    /// <summary>
    /// The second colour repeats the channel order of the first, four bytes further on.
    /// </summary>
    [FieldOffset(44)] public byte red2;
    [FieldOffset(45)] public byte green2;
    [FieldOffset(46)] public byte blue2;
    [FieldOffset(47)] public byte alpha2;
}
