/*
 * Keeps the settings of the shatter at fixed offsets in a 64-byte record, where gaps such as bytes
 * 9 to 15 belong to no field.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>How the picture shatters.</summary>
[StructLayout(LayoutKind.Explicit, Size = 64)]
public struct ScreenBreakControl
{
    [FieldOffset(8)] public byte cBreakMode;
    [FieldOffset(16)] public float fLineSpeed;
    [FieldOffset(20)] public float fLineAcc;
    [FieldOffset(24)] public float fGravity;
    /// <summary>
    /// Two floats, bytes 32 to 39.
    /// </summary>
    [FieldOffset(32)] public Vector2 vWindow;
    [FieldOffset(48)] public float fWindowPower;
    [FieldOffset(52)] public byte cRndRot;
    [FieldOffset(56)] public float fPower;
    [FieldOffset(60)] public float fRndPower;
}
