namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take a record address, an int32 and answer nothing.</summary>
public enum FuncVPI
{
    LogSjisI,
    RegisterWork,
    SetPlayerStatus,
    Max,
}
