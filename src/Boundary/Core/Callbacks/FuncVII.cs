namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an int32, an int32 and answer nothing.</summary>
public enum FuncVII
{
    SetFadeSetting,
    SetIdGrpMask,
    SetGimmickFlag,
    SetHostFlag,
    SetBonusCondition,
    SetSoundVolumeByType,
    SetMiniMapMark,
    SetActiveScene,
    ReloadCaravanWork,
    OpenWuzSelectionDialog,
    AddArtifact,
    SetBattleStageInfo,
    DisplayBossName,
    ControlUI,
    Max,
}
