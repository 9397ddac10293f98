using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for a bone by name.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct GetBoneIndexParam
{
    [FieldOffset(0)] public Array32<byte> name;
}
