using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Hangs an object on a bone of another.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct AttachParam
{
    [FieldOffset(0)] public nint name; // zero-terminated bone name
    [FieldOffset(8)] public int parent;
    [FieldOffset(12)] public int itemId;
    [FieldOffset(16)] public int carryId;
    [FieldOffset(20)] public byte counter;
    [FieldOffset(21)] public byte success;
}
