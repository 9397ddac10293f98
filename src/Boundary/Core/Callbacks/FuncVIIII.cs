namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an int32, an int32, an int32, an int32 and answer nothing.</summary>
public enum FuncVIIII
{
    AddDiary,
    SetAmbientLight,
    SetMapTexAnim,
    UpdateFootstepParameter,
    Max,
}
