namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an int32 and answer nothing.</summary>
public enum FuncVI
{
    CloseMessage,
    EffectDelete,
    SetMenuDisp,
    SetRoomLock,
    SetNetworkSync,
    SetNetworkWait,
    SetWorldMapAreaText,
    SetWorldMapYear,
    SetSepiaFilter,
    WorldMapTransitionAnimaion,
    SendMultiResult,
    OpenShop,
    AddNoFreeSe,
    Force3DSeTo2D,
    SetUnsynchronizedScene,
    ProfileBegin,
    BeginStopWatch,
    EndStopWatch,
    SetRecallDiary,
    SetMoveSimulateMode,
    OpenLetterMenu,
    CreateRender3DCam,
    SyncIdleMotion,
    EnableWaitingForRoomUnlocked,
    Max,
}
