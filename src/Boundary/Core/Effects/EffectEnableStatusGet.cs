using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks which effects are switched off.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct EffectEnableStatusGet
{
    [FieldOffset(0)] public nint defaultEnablePtr; // a byte for whether they play as a rule
    [FieldOffset(8)] public int ignoreListMax;
    [FieldOffset(16)] public nint ignoreListBufferPtr; // the exceptions: data id and number, an int each
}
