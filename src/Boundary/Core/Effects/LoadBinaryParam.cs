using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for a file of the effects.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct LoadBinaryParam
{
    [FieldOffset(0)] public nint name; // ends with a zero; a bundle and "/" may stand before it
    [FieldOffset(8)] public nint buf;
    [FieldOffset(16)] public int max; // must be more than the length of the file
}
