using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Memory;

/// <summary>What an item of an effect points at: its model or light, how it is drawn, and the data of a screen program.</summary>
[StructLayout(LayoutKind.Explicit, Size = 256)]
struct EffectDrawing
{
    public const int EnvironmentAt = 104, ControlAt = 184;

    [FieldOffset(0)] public Array32<byte> Model;
    [FieldOffset(32)] public int DrawType;

    // A light and a screen program share their place.
    [FieldOffset(40)] public nint Control;
    [FieldOffset(40)] public float LightRange;
    [FieldOffset(48)] public Vector3 LightPosition;
    [FieldOffset(60)] public uint LightColour;
    [FieldOffset(96)] public uint LightTargets;

    [FieldOffset(EnvironmentAt)] public Array12<float> ToCamera;
    [FieldOffset(EnvironmentAt + 56)] public uint MaterialColour;
    [FieldOffset(EnvironmentAt + 60)] public uint AmbientColour;

    [FieldOffset(ControlAt + 16)] public float CrackSpeed;
    [FieldOffset(ControlAt + 24)] public float Gravity;
    [FieldOffset(ControlAt + 52)] public byte Tumbles;
    [FieldOffset(ControlAt + 56)] public float Power;
    [FieldOffset(ControlAt + 60)] public float Scatter;
}
