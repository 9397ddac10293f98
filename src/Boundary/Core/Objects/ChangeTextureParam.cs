/*
 * Picks a texture change by three ints that fill the 12 bytes without a gap.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Gives an object another texture.</summary>
[StructLayout(LayoutKind.Explicit, Size = 12)]
public struct ChangeTextureParam
{
    [FieldOffset(0)] public int type;
    [FieldOffset(4)] public int characterId;
    [FieldOffset(8)] public int textureId;
}
