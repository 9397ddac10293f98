using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What the main camera shows sharply.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct DepthOfFieldParam
{
    [FieldOffset(0)] public int times;
    [FieldOffset(4)] public int bias;
    [FieldOffset(8)] public float nearZ;
    [FieldOffset(12)] public float farZ;
    [FieldOffset(16)] public Vector3 focusPos;
    [FieldOffset(28)] public int debug;
}
