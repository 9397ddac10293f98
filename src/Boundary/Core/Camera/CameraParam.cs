using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Places the main camera.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct CameraParam
{
    [FieldOffset(0)] public Vector3 pos;
    [FieldOffset(12)] public Vector3 posRef; // what it looks at
    [FieldOffset(24)] public float zRot; // roll in radians
    [FieldOffset(28)] public int iMode; // 0 for the camera of a scene
}
