namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an int64 and answer an int32.</summary>
public enum FuncIL
{
    IsAsyncLoadModelCompleted,
    IsAsyncTaskCompleted,
    Max,
}
