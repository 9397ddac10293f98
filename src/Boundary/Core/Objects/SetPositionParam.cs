/*
 * Wraps one Vector3, three floats in 12 bytes, as a parameter block.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Places an object.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct SetPositionParam
{
    [FieldOffset(0)] public Vector3 position;
}
