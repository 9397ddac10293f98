/*
 * Gives the masks for the numbers in SharedParamFlags, each 1 shifted by its number: 16 gives
 * 0x10000, 21 gives 0x200000.
 */
namespace Velmor.Boundary.Core;

/// <summary>The one-shot bits in <see cref="SharedParam.m_bitFlags"/>.</summary>
[Flags]
public enum SharedParamFlagMask
{
    IsInitDyamicsFlagMask = 0x10000,
    IsDirtyMatrixFlagMask = 0x20000,
    IsCullingSyncFlagMask = 0x40000,
    IsFarDistanceFlagMask = 0x80000,
    IsHpChangeFlagMask = 0x100000,
    IsLookAtFlagMask = 0x200000,
}
