using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Halts the game or lets it go on.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct PauseParam
{
    [FieldOffset(0)] public int isPause;
    [FieldOffset(4)] public int isSinglePlay;
    [FieldOffset(8)] public int isSystemCall;
}
