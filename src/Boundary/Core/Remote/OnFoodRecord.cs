/*
 * Adds the eater's number to the message, effect and sound ids of FoodMessageParam, and leaves out
 * its bCalcOnly.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A member has eaten.</summary>
[StructLayout(LayoutKind.Explicit, Size = 24)]
public struct OnFoodRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public int m_objNo;
    [FieldOffset(12)] public int m_messageId;
    [FieldOffset(16)] public int m_effectId;
    [FieldOffset(20)] public int m_soundId;
}
