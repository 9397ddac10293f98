namespace Velmor.Boundary.Core;

/// <summary>
/// Callbacks that take an object handle, an object handle, an object handle, an int32, an int32, an int32 and answer an int64.
/// </summary>
public enum FuncLOOOIII
{
    ObjectRequestAction,
    OnUpdateHp,
    Max,
}
