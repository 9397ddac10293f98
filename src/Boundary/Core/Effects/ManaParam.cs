using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The models whose textures give vessel and water their outline.</summary>
[StructLayout(LayoutKind.Explicit, Size = 64)]
public struct ManaParam
{
    [FieldOffset(0)] public Array32<byte> cupMask;
    [FieldOffset(32)] public Array32<byte> waterMask;
}
