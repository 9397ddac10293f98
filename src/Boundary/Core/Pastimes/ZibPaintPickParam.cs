using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks where the brush meets the fur, and lets it work there.</summary>
[StructLayout(LayoutKind.Explicit, Size = 40)]
public struct ZibPaintPickParam
{
    [FieldOffset(0)] public nint buffer; // the 4,096 pixels
    [FieldOffset(8)] public Vector3 point; // answer
    [FieldOffset(20)] public int flags; // 1 works, 2 cuts, 4 is wider
    [FieldOffset(24)] public Array4<byte> color;
    [FieldOffset(28)] public Array4<byte> rcolor1; // answer: the middle before
    [FieldOffset(32)] public Array4<byte> rcolor2; // answer: the middle afterwards
}
