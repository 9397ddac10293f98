using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for a single table.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct LoadCfdParam
{
    [FieldOffset(0)] public nint fname; // zero-terminated UTF-8, without folder and extension
    [FieldOffset(8)] public long address; // comes back with the bytes
}
