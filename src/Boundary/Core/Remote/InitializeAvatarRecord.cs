using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Who drives an object.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
public struct InitializeAvatarRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public short m_no;
    [FieldOffset(10)] public short m_remote; // 0 this device, 1 another member
}
