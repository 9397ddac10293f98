namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an int32, a float and answer nothing.</summary>
public enum FuncVIF
{
    SetDrawRange,
    SetTexShadowSize,
    Max,
}
