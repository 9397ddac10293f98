/*
 * Carries a parent handle, a bone and two vectors in a fixed 32-byte layout, two ints followed by
 * 24 bytes of floats.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Takes an object off its parent.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct DetachParam
{
    [FieldOffset(0)] public int parentHandle;
    [FieldOffset(4)] public int boneId;
    [FieldOffset(8)] public Vector3 position;
    [FieldOffset(20)] public Vector3 rotation;
}
