/*
 * Names a weapon's model, texture and item together with the bone, whose name lies inline in the
 * last 32 of 52 bytes.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>Puts a weapon into a hand.</summary>
[StructLayout(LayoutKind.Explicit, Size = 52)]
public struct LoadWeaponParam
{
    [FieldOffset(0)] public int modelId;
    [FieldOffset(4)] public int texId;
    [FieldOffset(8)] public int instanceId;
    [FieldOffset(12)] public int itemId;
    [FieldOffset(16)] public int cmdIdx;
    [FieldOffset(20)] public Array32<byte> boneName;
}
