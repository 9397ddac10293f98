using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks whether an animation loops.</summary>
[StructLayout(LayoutKind.Explicit, Size = 4)]
public struct IsLoopAnimParam
{
    [FieldOffset(0)] public int mode;
}
