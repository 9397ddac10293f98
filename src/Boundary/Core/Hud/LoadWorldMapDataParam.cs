using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for the objects of the world map.</summary>
[StructLayout(LayoutKind.Explicit, Size = 40)]
public struct LoadWorldMapDataParam
{
    [FieldOffset(0)] public nint maxAnimWaitPtr; // a float for the longest wait, in frames
    [FieldOffset(8)] public nint dataTablePtr; // 34 numbers of two bytes, 0 for no object
    [FieldOffset(16)] public nint partyId;
    [FieldOffset(24)] public int handleTop; // handle of the first object
    [FieldOffset(28)] public int defaultId;
    [FieldOffset(32)] public int diaryId;
    [FieldOffset(36)] public int woodId;
}
