/*
 * Holds 64 drop tables in place, without a count: 64 × 12 bytes give the 768.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What the monsters drop.</summary>
[StructLayout(LayoutKind.Explicit, Size = 768)]
public struct SetDropItemsParam
{
    [FieldOffset(0)] public Array64<DropTableParam> table;
}
