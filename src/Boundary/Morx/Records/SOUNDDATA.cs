/*
 * Fixes the 88-byte layout of the record that GetSoundData takes by pointer.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Morx;

/// <summary>A sound that an effect asks for.</summary>
[StructLayout(LayoutKind.Explicit, Size = 88)]
public struct SOUNDDATA
{
    [FieldOffset(0)] public int InstanceID;
    [FieldOffset(4)] public int UniqueParam;
    [FieldOffset(8)] public TextField FileName;
    [FieldOffset(72)] public int Option;
    /// <summary>
    /// Three floats of 4 bytes fill 76 to 88, the declared size.
    /// </summary>
    [FieldOffset(76)] public Vector3 Position;
}
