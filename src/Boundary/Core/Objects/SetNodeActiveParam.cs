using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Shows or hides a part of a model.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct SetNodeActiveParam
{
    [FieldOffset(0)] public int nodeIdx;
    [FieldOffset(4)] public int active;
}
