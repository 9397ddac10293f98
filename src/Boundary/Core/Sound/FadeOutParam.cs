using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Lets a sound effect fade away.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct FadeOutParam
{
    [FieldOffset(0)] public int no; // a handle, or the number of the sound
    [FieldOffset(4)] public int time; // in frames
    [FieldOffset(8)] public int type;
}
