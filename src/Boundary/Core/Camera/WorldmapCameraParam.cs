using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Turns the camera of the world map.</summary>
[StructLayout(LayoutKind.Explicit, Size = 28)]
public struct WorldmapCameraParam
{
    [FieldOffset(0)] public Quaternion quat;
    [FieldOffset(16)] public Vector3 addParam; // pitch and yaw in degrees, scale
}
