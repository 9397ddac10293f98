using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>One thing that the renderer draws for an effect in this frame.</summary>
[StructLayout(LayoutKind.Explicit, Size = 40)]
public struct EffectUpdateItem
{
    [FieldOffset(0)] public int particleNo;
    [FieldOffset(4)] public ushort pdataNo;
    [FieldOffset(6)] public ushort ctrlNo;
    [FieldOffset(8)] public ProgId progId;
    [FieldOffset(10)] public ushort pobjct;
    [FieldOffset(12)] public int dummy2;
    [FieldOffset(16)] public nint pmng; // the record of the effect
    [FieldOffset(24)] public nint modelInfoPtr; // may be 0
    [FieldOffset(32)] public nint drawEnvPtr; // may be 0
}
