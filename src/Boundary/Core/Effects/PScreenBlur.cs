using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>How earlier frames are laid over the picture.</summary>
[StructLayout(LayoutKind.Explicit, Size = 28)]
public struct PScreenBlur
{
    [FieldOffset(0)] public int time;
    [FieldOffset(4)] public byte cBlurMode; // with 0 they are enlarged
    [FieldOffset(5)] public byte cTexMode;
    [FieldOffset(6)] public byte cIgnoreMaxCnt; // the frames between two captures
    [FieldOffset(7)] public byte cFadeOutFrame;
    [FieldOffset(8)] public short sBlurBias; // by how many of 640 x 448 pixels at each side
}
