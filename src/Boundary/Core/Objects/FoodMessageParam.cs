using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What a member says to a meal.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct FoodMessageParam
{
    [FieldOffset(0)] public int messageId;
    [FieldOffset(4)] public int effectId;
    [FieldOffset(8)] public int soundId;
    [FieldOffset(12)] public int bCalcOnly;
}
