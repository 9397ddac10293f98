using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Rain before the main camera.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct RainFilterParam
{
    [FieldOffset(0)] public int Flg;
    [FieldOffset(4)] public float Fade;
    [FieldOffset(8)] public float Intensity;
    [FieldOffset(12)] public float DirectionX;
    [FieldOffset(16)] public float Size;
    [FieldOffset(20)] public float Speed;
    [FieldOffset(24)] public float Distortion;
    [FieldOffset(28)] public float Flash;
}
