using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Marks a frame of an animation.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct AddAnimPointParam
{
    [FieldOffset(0)] public int anim;
    [FieldOffset(4)] public int id;
    [FieldOffset(8)] public int frame;
}
