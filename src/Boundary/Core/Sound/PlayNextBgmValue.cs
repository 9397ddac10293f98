using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Lets the music go on to its next section.</summary>
[StructLayout(LayoutKind.Explicit, Size = 4)]
public struct PlayNextBgmValue
{
    [FieldOffset(0)] public int no;
}
