namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take a record address and answer an int64.</summary>
public enum FuncLP
{
    ChangeMap,
    LoadCfd,
    LoadWorldMapData,
    LoadLayer,
    LoadModelAsync,
    LoadMapAsync,
    OpenVarlinJumpUI,
    UnlockTrophy,
    LoadZibPaintUI,
    WaitForEffectLoaded,
    LoadEffectAsync,
    SyncParmanent,
    GetTime,
    GetStartBattleMilliSecond,
    Max,
}
