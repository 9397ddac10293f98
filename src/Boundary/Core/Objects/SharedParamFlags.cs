namespace Velmor.Boundary.Core;

/// <summary>Numbers of the one-shot bits in <see cref="SharedParam.m_bitFlags"/>.</summary>
public enum SharedParamFlags
{
    IsInitDyamicsFlag = 16,
    IsDirtyMatrixFlag,
    IsCullingSyncFlag,
    IsFarDistanceFlag,
    IsHpChangeFlag,
    IsLookAtFlag,
}
