/*
 * Bundles four 4-byte fields into 16 bytes.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Changes the pitch of a sound.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct PitchValue
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public float pitch;
    /// <summary>
    /// A float, whereas the time in FadeOutParam and CrossPlayBgmParam is an int.
    /// </summary>
    [FieldOffset(8)] public float time;
    [FieldOffset(12)] public int type;
}
