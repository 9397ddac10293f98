using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Another member is connected or has left.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct NetConnectionRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_objNo;
    [FieldOffset(10)] public short m_status; // 1 connected, 0 left
}
