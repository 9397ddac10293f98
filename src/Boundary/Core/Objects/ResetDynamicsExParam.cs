using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Restarts the secondary motion of a model.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct ResetDynamicsExParam
{
    [FieldOffset(0)] public float fX;
    [FieldOffset(4)] public float fY;
    [FieldOffset(8)] public float fZ;
}
