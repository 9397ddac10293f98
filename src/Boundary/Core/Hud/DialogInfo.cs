using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Opens the dialog before a level.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct DialogInfo
{
    [FieldOffset(0)] public int level; // place on the world map, negative for none
    [FieldOffset(4)] public int attr1; // elements that the crystal can take here
    [FieldOffset(8)] public int attr2;
}
