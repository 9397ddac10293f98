using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks how far a body can move when it slides along the map.</summary>
[StructLayout(LayoutKind.Explicit, Size = 48)]
public struct HitCylinderSlideParam
{
    [FieldOffset(0)] public Vector3 pos;
    [FieldOffset(12)] public Vector3 vec; // the wanted move; the possible one
    [FieldOffset(24)] public float radius; // 0 for a ray
    [FieldOffset(28)] public int hitMask;
    [FieldOffset(32)] public int retryCount; // how often a ray may turn
    [FieldOffset(36)] public int flag; // above 0: a ray's last turn only makes it one long
    [FieldOffset(40)] public float ratio; // of the radius, by which a ray keeps off
    [FieldOffset(44)] public int ignore; // a collision group that doesn't count; -1 for none
}
