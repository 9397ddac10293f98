using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The water in a vessel.</summary>
[StructLayout(LayoutKind.Explicit, Size = 56)]
public struct ManaControl
{
    [FieldOffset(28)] public byte cDrawModel; // in thirds
    [FieldOffset(44)] public float fWaterWidth;
    [FieldOffset(48)] public float fWaterHeight;
    [FieldOffset(52)] public float fWavePower;
}
