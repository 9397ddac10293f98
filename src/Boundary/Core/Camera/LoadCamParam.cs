using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for the keys of a camera film.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct LoadCamParam
{
    [FieldOffset(0)] public nint filename; // not terminated
    [FieldOffset(8)] public nint countAddr; // an int for the number of keys
    [FieldOffset(16)] public nint dataAddr; // CameraKey records
    [FieldOffset(24)] public int filenameLength;
    [FieldOffset(28)] public int capacity; // keys that have room there; 0 when the core does not say
}
