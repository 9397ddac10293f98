/*
 * Carries the model, texture, item and command index that LoadWeaponParam also takes, but no bone
 * name, so the hand's bone has to come from elsewhere.
 */
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>A member takes something else into a hand.</summary>
[StructLayout(LayoutKind.Explicit, Size = 32)]
public struct OnEquipRecord
{
    [FieldOffset(0)] public RemoteMessageHeader header;
    [FieldOffset(8)] public int m_objNo;
    [FieldOffset(12)] public int m_modelId;
    [FieldOffset(16)] public int m_texId;
    [FieldOffset(20)] public int m_itemId;
    [FieldOffset(24)] public int m_cmdIdx;
    [FieldOffset(28)] public int m_typeId;
}
