/*
 * Passes the blur settings as seven fields of four bytes each, 28 in all; the flags are whole
 * ints, since a one-byte bool would not fill its slot.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Lets earlier frames show through.</summary>
[StructLayout(LayoutKind.Explicit, Size = 28)]
public struct SetBlurParam
{
    [FieldOffset(0)] public int iUseFlg;
    [FieldOffset(4)] public int iFadeOutFrame;
    [FieldOffset(8)] public int iIgnoreFrame;
    [FieldOffset(12)] public float fAlpha;
    [FieldOffset(16)] public int iFastFlg;
    [FieldOffset(20)] public int iAlwaysFlg;
    [FieldOffset(24)] public int iBias;
}
