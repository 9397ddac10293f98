/*
 * Registers the ObjectProxy handlers through which the core reports and requests what concerns
 * objects in a shared game: hits, HP, positions, drops, conditions and synchronization. The
 * signatures here begin with an object handle after the result letter, so a handler learns first
 * which object is meant. What follows the handle is either nothing, up to three ints, a record
 * address, or more handles and ints.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetSharedActorsFunctions()
    {
        SetFunction(FuncIO.ObjectOnMonsterRepop, ObjectProxy.OnMonsterRepop);
        SetFunction(FuncIO.ObjectOnMonsterItemDrop, ObjectProxy.OnMonsterItemDrop);
        SetFunction(FuncIOP.ObjectMoveSimulate, ObjectProxy.SimulateMovement);
        SetFunction(FuncIOP.ObjectOnHit, ObjectProxy.OnHit);
        SetFunction(FuncIOP.ObjectOnHitParticle, ObjectProxy.OnHitParticle);
        SetFunction(FuncIOP.OnCombiAction, ObjectProxy.OnCombiAction);
        SetFunction(FuncIOP.SyncStatMbNekko, ObjectProxy.SyncStatMbNekko);
        // The LOIII handlers must return an int64 even where the name reads like a plain notice,
        // as with OnConstruct.
        SetFunction(FuncLOIII.OnConstruct, ObjectProxy.OnConstruct);
        SetFunction(FuncLOIII.OnChangeStat, ObjectProxy.OnChangeStat);
        SetFunction(FuncLOIII.SetUniqueId, ObjectProxy.SetUniqueId);
        SetFunction(FuncLOIII.OnPlayerDropItem, ObjectProxy.OnPlayerDropItem);
        SetFunction(FuncLOIII.UpdateScore, ObjectProxy.UpdateScore);
        SetFunction(FuncLOIII.SyncStatTeleport, ObjectProxy.SyncStatTeleport);
        SetFunction(FuncLOP.OnFoodMessage, ObjectProxy.OnFoodMessage);
        SetFunction(FuncLOP.GetNetworkInstanceId, ObjectProxy.GetNetworkInstanceId);
        // Read the letters in order: L is the int64 result, OOO are three object handles and III
        // three ints, so this handler and OnUpdateHp take six arguments.
        SetFunction(FuncLOOOIII.ObjectRequestAction, ObjectProxy.RequestAction);
        SetFunction(FuncLOOOIII.OnUpdateHp, ObjectProxy.OnUpdateHp);
        // The VO entries get the handle and nothing else, and return nothing, so a request such as
        // RequestHp can't be answered through its own return value.
        SetFunction(FuncVO.RequestPosition, ObjectProxy.RequestPosition);
        SetFunction(FuncVO.NotifyPositionInitialized, ObjectProxy.NotifyPositionInitialized);
        SetFunction(FuncVO.RequestCreateOilPotEffect, ObjectProxy.RequestCreateOilPotEffect);
        SetFunction(FuncVO.RequestHp, ObjectProxy.RequestHp);
        SetFunction(FuncVO.NotifyHpSynchronizable, ObjectProxy.NotifyHpSynchronizable);
        SetFunction(FuncVO.NotifyItemStorageSynchronizable, ObjectProxy.NotifyItemStorageSynchronizable);
        SetFunction(FuncVOI.OnGhostWorkMesModeChanged, ObjectProxy.OnGhostWorkMesModeChanged);
        SetFunction(FuncVOI.OnBadConditionFinished, ObjectProxy.OnBadConditionFinished);
        SetFunction(FuncVOI.SetNetworkSynchronize, ObjectProxy.SetNetworkSynchronize);
        SetFunction(FuncVOII.OnBadConditionStarted, ObjectProxy.OnBadConditionStarted);
        SetFunction(FuncVOII.SyncChgEquipPos, ObjectProxy.OnChgEquipPos);
    }
}
