using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Announces a texture of the effects.</summary>
[StructLayout(LayoutKind.Explicit, Size = 36)]
public struct TextureFormatParam
{
    [FieldOffset(0)] public Array32<byte> name;
    [FieldOffset(32)] public int format;
}
