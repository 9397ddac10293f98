using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Where the camera is in one frame of a film.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct CameraKey
{
    [FieldOffset(0)] public Vector3 pos;
    [FieldOffset(12)] public Vector3 posRef;
    [FieldOffset(24)] public float angle; // field of view in degrees
    [FieldOffset(28)] public float roll;
}
