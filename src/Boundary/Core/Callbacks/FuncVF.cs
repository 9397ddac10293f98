namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take a float and answer nothing.</summary>
public enum FuncVF
{
    SetCameraFov,
    SetPadAnalogDepth,
    Max,
}
