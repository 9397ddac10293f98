using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Shows the ring under a target.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct SetTargetRingParam
{
    [FieldOffset(0)] public Vector3 m_targetPos;
    [FieldOffset(12)] public int m_showMode;
}
