namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an int32, an int32, an int32 and answer nothing.</summary>
public enum FuncVIII
{
    DispBgModel,
    SetClearColor,
    SendSyncMessage,
    SetItemDropInfo,
    DisplayFukidashi,
    SendFukudashiInfo,
    SetSyncTimer,
    SyncStatus,
    Max,
}
