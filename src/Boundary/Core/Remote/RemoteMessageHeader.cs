using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>
/// The head of every remote message: what another player's core did to the shared world. Messages lie back to back, each a
/// multiple of 8 bytes long.
/// </summary>
[StructLayout(LayoutKind.Explicit, Size = 8)]
public struct RemoteMessageHeader
{
    [FieldOffset(0)] public int size; // of the whole message
    [FieldOffset(4)] public ushort messageType;
    [FieldOffset(6)] public byte layer; // when in its frame the core applies the message
    [FieldOffset(7)] public byte result; // written by the core; 0 means not taken yet
}
