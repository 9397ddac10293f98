/*
 * Describes the shadow by offset, radius and intensity; the Vector3 takes three floats, 12 bytes,
 * so radius begins at 12.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The round shadow under objects.</summary>
[StructLayout(LayoutKind.Explicit, Size = 20)]
public struct TexShadowParam
{
    [FieldOffset(0)] public Vector3 offset;
    [FieldOffset(12)] public float radius;
    [FieldOffset(16)] public float intensity;
}
