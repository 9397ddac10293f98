/*
 * Names the map by stage and zone, in the same order and places as LoadMapParam.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for a map's effects.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct LoadEffectParam
{
    [FieldOffset(0)] public int stage;
    [FieldOffset(4)] public int zone;
}
