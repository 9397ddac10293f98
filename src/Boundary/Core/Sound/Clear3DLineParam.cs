using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Takes the points of a line away.</summary>
[StructLayout(LayoutKind.Explicit, Size = 4)]
public struct Clear3DLineParam
{
    [FieldOffset(0)] public int no;
}
