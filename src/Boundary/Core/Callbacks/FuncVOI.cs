namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle, an int32 and answer nothing.</summary>
public enum FuncVOI
{
    ObjectSetUserControlFlag,
    ObjectSetDispPartsFlag,
    ConstructedObject,
    CreateObject,
    ChangeAlive,
    NotifyBattleVoiceMagicPile,
    ObjectAddTouchCollider,
    OnGhostWorkMesModeChanged,
    SetFukidashiModelAddr,
    DrawOmoideName,
    OnBadConditionFinished,
    SetNetworkSynchronize,
    PlayPcVoice,
    SetAnimationLoopInterp,
    HideCombiHint,
    Max,
}
