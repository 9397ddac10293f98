/*
 * Carries four ints that CombiActionRecord also has, though its type is a short there and an int
 * here.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A combined action.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct OnCombiActionParam
{
    [FieldOffset(0)] public int actionType;
    [FieldOffset(4)] public int combiItem;
    [FieldOffset(8)] public int attribute;
    [FieldOffset(12)] public int combiCount;
}
