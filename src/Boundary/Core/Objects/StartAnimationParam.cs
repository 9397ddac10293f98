using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The start of an animation.</summary>
[StructLayout(LayoutKind.Explicit, Size = 40)]
public struct StartAnimationParam
{
    [FieldOffset(0)] public int bufferId;
    [FieldOffset(4)] public int isForce; // non-zero: restart even if already playing
    [FieldOffset(8)] public int interpMode; // blend mode
    [FieldOffset(12)] public int interpFrame; // blend length
    [FieldOffset(16)] public int startFrame;
    [FieldOffset(20)] public int endFrame;
    [FieldOffset(24)] public int totalFrame;
    [FieldOffset(28)] public int loop;
    [FieldOffset(32)] public float speed;
    [FieldOffset(36)] public int isLocal; // non-zero: started locally, not from the network
}
