namespace Velmor.Boundary.Core;

/// <summary>Callbacks that take an object handle, a record address and answer an int32.</summary>
public enum FuncIOP
{
    ObjectStartAnimation,
    ObjectIsLoopAnim,
    ObjectGetBoneIndex,
    ObjectGetBoneCoord,
    ObjectLoadWeapon,
    ObjectAttach,
    ObjectMoveSimulate,
    ObjectOnHit,
    ObjectOnHitParticle,
    ObjectGetBoneIndexBySuffix,
    OnCombiAction,
    SyncStatMbNekko,
    Max,
}
