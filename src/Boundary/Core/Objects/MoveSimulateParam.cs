/*
 * Holds one movement step in a single 68-byte block: four vectors fill the first 48 bytes, and
 * five four-byte values follow, among them a radius, a map mask and a hit mark.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Moves an object against the map.</summary>
[StructLayout(LayoutKind.Explicit, Size = 68)]
public struct MoveSimulateParam
{
    [FieldOffset(0)] public Vector3 position;
    [FieldOffset(12)] public Vector3 velocity;
    [FieldOffset(24)] public Vector3 groundNormal;
    [FieldOffset(36)] public Vector3 current;
    [FieldOffset(48)] public float radius;
    [FieldOffset(52)] public uint bgMask;
    [FieldOffset(56)] public int isHit;
    [FieldOffset(60)] public int grpId;
    [FieldOffset(64)] public uint mode;
}
