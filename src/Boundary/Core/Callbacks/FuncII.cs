namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an int32 and answer an int32.</summary>
public enum FuncII
{
    IsWindowUsing,
    GetMapObjEffectIdx,
    CheckFukidashi,
    InitializedStep,
    GetDLC_Item,
    GetRoomLevel = 7,
    GetEndingSelectChara,
    IsMiniMapMarkExist,
    IsTaskCompleted,
    OpenMonomane,
    Max,
}
