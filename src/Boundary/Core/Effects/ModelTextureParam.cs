using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Announces a model of the effects, and its texture.</summary>
[StructLayout(LayoutKind.Explicit, Size = 64)]
public struct ModelTextureParam
{
    [FieldOffset(0)] public Array32<byte> modelName;
    [FieldOffset(32)] public Array32<byte> textureName;
}
