using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The effects of one frame.</summary>
[StructLayout(LayoutKind.Explicit, Size = 64)]
public struct EffectUpdateParam
{
    [FieldOffset(0)] public int count;
    [FieldOffset(8)] public Array12<float> camera; // three rows of four
    [FieldOffset(56)] public nint items; // 40 bytes each
}
