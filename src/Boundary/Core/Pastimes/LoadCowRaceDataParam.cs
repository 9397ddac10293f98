using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Shows the choice before a race, or asks for its answer: the runner from 0 to 7, -1 for none, -2 not yet.</summary>
[StructLayout(LayoutKind.Explicit, Size = 36)]
public struct LoadCowRaceDataParam
{
    [FieldOffset(0)] public int show; // 0 asks
    [FieldOffset(4)] public Array8<int> odds;
}
