using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Plays a sound effect that has no place.</summary>
[StructLayout(LayoutKind.Explicit, Size = 4)]
public struct GetSeNoValue
{
    [FieldOffset(0)] public int no;
}
