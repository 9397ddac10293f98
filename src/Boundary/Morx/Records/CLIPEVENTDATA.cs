/*
 * Fixes the 296-byte layout of the record that the runtime's GetClipEventData entry takes by
 * pointer, with its texts held inline.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Morx;

/// <summary>An event that an effect has reached.</summary>
[StructLayout(LayoutKind.Explicit, Size = 296)]
public struct CLIPEVENTDATA
{
    [FieldOffset(0)] public int InstanceID;
    [FieldOffset(4)] public int UniqueParam;
    [FieldOffset(8)] public TextField StrParam1;
    /// <summary>
    /// A TextField takes 64 bytes, so this one begins at 8 + 64 = 72, and the numbers begin at 200
    /// + 64 = 264.
    /// </summary>
    [FieldOffset(72)] public TextField StrParam2;
    [FieldOffset(136)] public TextField StrParam3;
    [FieldOffset(200)] public TextField StrParam4;
    [FieldOffset(264)] public int IntParam1;
    [FieldOffset(268)] public int IntParam2;
    [FieldOffset(272)] public int IntParam3;
    [FieldOffset(276)] public int IntParam4;
    [FieldOffset(280)] public float FloatParam1;
    [FieldOffset(284)] public float FloatParam2;
    [FieldOffset(288)] public float FloatParam3;
    [FieldOffset(292)] public float FloatParam4;
}
