using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>How strong the blur is in this frame.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct ScreenBlurParam
{
    [FieldOffset(17)] public byte alpha;
}
