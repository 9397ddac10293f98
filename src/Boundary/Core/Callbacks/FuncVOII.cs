namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle, an int32, an int32 and answer nothing.</summary>
public enum FuncVOII
{
    ObjectChangeCullingMode,
    OnBadConditionStarted,
    SyncChgEquipPos,
    Max,
}
