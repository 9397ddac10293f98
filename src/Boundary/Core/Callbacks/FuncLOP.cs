namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle, a record address and answer an int64.</summary>
public enum FuncLOP
{
    OnFoodMessage,
    GetNetworkInstanceId,
    Max,
}
