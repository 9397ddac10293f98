using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for the rotation of an object.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct GetRotationParam
{
    [FieldOffset(0)] public Vector3 rotation; // answer
}
