using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks where a map object stands.</summary>
[StructLayout(LayoutKind.Explicit, Size = 68)]
public struct GetMapObjWMtxParam
{
    [FieldOffset(0)] public Matrix4x4 matrix; // the answer, with the position in its last column
    [FieldOffset(64)] public int id; // the object's index
}
