namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle, a record address and answer nothing.</summary>
public enum FuncVOP
{
    ObjectGetTransform,
    ObjectSetPosition,
    ObjectGetRotation,
    ObjectDetach,
    ObjectLoadAnim,
    ObjectSetAnimSlot,
    ObjectGetBonePosition,
    ObjectGetBoneMatrix,
    ObjectSetAttachOffset,
    ObjectSetTargetRing,
    ObjectSetCombiHint,
    ObjectSetTexAnim,
    ObjectAppendSuffix,
    ObjectAddAnimPoint,
    ObjectResetAnimPoint,
    SetBattleVoiceStatus,
    ObjectSetLayer,
    ObjectInitRenderTexture,
    ObjectSetRenderTexture,
    ObjectSetBoneLocalRotation,
    ObjectChangeTexture,
    ObjectSetNodeActive,
    ObjectSyncUpdate,
    ObjectSyncLateUpdate,
    ObjectResetDynamicsEX,
    ObjectUpdateBoneLookAt,
    ObjectDumpDebugInfo,
    Max,
}
