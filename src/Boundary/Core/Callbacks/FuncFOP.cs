namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle, a record address and answer a float.</summary>
public enum FuncFOP
{
    CameraGetRotate,
    Max,
}
