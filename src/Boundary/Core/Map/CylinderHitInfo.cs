using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Casts a ray or a sphere against the map.</summary>
[StructLayout(LayoutKind.Explicit, Size = 52)]
public struct CylinderHitInfo
{
    [FieldOffset(0)] public Vector3 pos; // start; the hit
    [FieldOffset(12)] public Vector3 direction; // way of the cast; the normal of the hit
    [FieldOffset(24)] public float radius; // 0 for a ray; the distance of the hit
    [FieldOffset(28)] public float safeRadius;
    [FieldOffset(32)] public int mask;
    [FieldOffset(36)] public int isHit;
    [FieldOffset(40)] public int hitId;
    [FieldOffset(44)] public int safeMode;
    [FieldOffset(48)] public int handle;
}
