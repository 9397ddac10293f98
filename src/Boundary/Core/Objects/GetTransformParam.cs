using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks where an object stands.</summary>
[StructLayout(LayoutKind.Explicit, Size = 36)]
public struct GetTransformParam
{
    [FieldOffset(0)] public Vector3 position; // answer
    [FieldOffset(12)] public Vector3 rotation; // answer
    [FieldOffset(24)] public Vector3 scale; // answer
}
