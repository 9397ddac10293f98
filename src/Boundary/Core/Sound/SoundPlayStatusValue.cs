using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Plays or stops a sound.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct SoundPlayStatusValue
{
    [FieldOffset(0)] public int no;
    [FieldOffset(4)] public int type; // 0 music, 1 effect, 2 voice, 3 group
    [FieldOffset(8)] public int status; // 0 play, 1 stop
}
