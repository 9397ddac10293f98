using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Switches something of all sounds.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct GetSoundBoolValue
{
    [FieldOffset(0)] public int isFlg;
    [FieldOffset(4)] public int type; // 0 frees them, 1 pauses
}
