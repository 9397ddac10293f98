using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Binds a loaded clip to a slot.</summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct SetAnimParam
{
    [FieldOffset(0)] public int slotId;
    [FieldOffset(4)] public int bufferId;
}
