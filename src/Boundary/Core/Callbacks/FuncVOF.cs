namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle, a float and answer nothing.</summary>
public enum FuncVOF
{
    SetAnimationSpeed,
    Max,
}
