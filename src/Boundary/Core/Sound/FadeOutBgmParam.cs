using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Lets the music fade away.</summary>
[StructLayout(LayoutKind.Explicit, Size = 4)]
public struct FadeOutBgmParam
{
    [FieldOffset(0)] public int frame;
}
