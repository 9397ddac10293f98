using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Forgets the marked frames of an animation.</summary>
[StructLayout(LayoutKind.Explicit, Size = 4)]
public struct ResetAnimPointParam
{
    [FieldOffset(0)] public int anim;
}
