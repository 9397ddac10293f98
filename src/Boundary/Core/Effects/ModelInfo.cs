using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>What the model information of every item begins with.</summary>
[StructLayout(LayoutKind.Explicit, Size = 36)]
public struct ModelInfo
{
    [FieldOffset(0)] public Array32<byte> name;
    [FieldOffset(32)] public DrawType type;
}
