using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Asks for the model of an object.</summary>
[StructLayout(LayoutKind.Explicit, Size = 64)]
public struct LoadModelParam
{
    [FieldOffset(0)] public long addrUnused;
    [FieldOffset(8)] public nint idAddress; // where the finished object id is wanted
    [FieldOffset(16)] public int type;
    [FieldOffset(20)] public int characterId;
    [FieldOffset(24)] public int textureId;
    [FieldOffset(28)] public ushort bWeaponFa;
    [FieldOffset(30)] public LoadModelFlags flags;
    [FieldOffset(32)] public int animCount;
    [FieldOffset(36)] public int voiceType;
    [FieldOffset(40)] public int objHandle;
    [FieldOffset(48)] public nint groundHitBitPtr;
    [FieldOffset(56)] public nint animPtr; // the first animation, the others 64 bytes apart each
}
