using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Where a screen program finds its data.</summary>
[StructLayout(LayoutKind.Explicit, Size = 56)]
public struct CtrlParamInfo
{
    [FieldOffset(0)] public ModelInfo header;
    [FieldOffset(40)] public nint ctrlDataPtr; // may be 0
    [FieldOffset(48)] public nint additionalParam; // may be 0
}
