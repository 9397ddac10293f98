using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Plays the animation of a map object.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct PlayBgModeParam
{
    [FieldOffset(0)] public int id;
    [FieldOffset(4)] public int startFrame;
    [FieldOffset(8)] public int endFrame;
    [FieldOffset(12)] public int loopMode;
}
