using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Starts an effect.</summary>
[StructLayout(LayoutKind.Explicit, Size = 48)]
public struct EffectAddParam
{
    [FieldOffset(0)] public Array32<byte> name;
    [FieldOffset(32)] public int particleNo;
    [FieldOffset(40)] public nint manager; // the core's record of the running effect
}
