/*
 * Describes a clip to load with four ints and a name held inline, so the block contains no
 * pointer.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for an animation clip.</summary>
[StructLayout(LayoutKind.Explicit, Size = 48)]
public struct LoadAnimParam
{
    [FieldOffset(0)] public int index;
    [FieldOffset(4)] public int flag;
    [FieldOffset(8)] public int type;
    [FieldOffset(12)] public int modelNumber;
    [FieldOffset(16)] public Array32<byte> name;
}
