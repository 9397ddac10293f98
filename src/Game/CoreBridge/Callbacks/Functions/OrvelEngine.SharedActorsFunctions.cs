using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetSharedActorsFunctions()
    {
        Await(FuncIO.ObjectOnMonsterRepop, "ObjectProxy.OnMonsterRepop", 1);
        Await(FuncIO.ObjectOnMonsterItemDrop, "ObjectProxy.OnMonsterItemDrop", 1);
        Await(FuncIOP.ObjectMoveSimulate, "ObjectProxy.SimulateMovement", 1);
        Await(FuncIOP.ObjectOnHit, "ObjectProxy.OnHit", 1);
        Await(FuncIOP.ObjectOnHitParticle, "ObjectProxy.OnHitParticle", 1);
        Await(FuncIOP.OnCombiAction, "ObjectProxy.OnCombiAction", 1);
        Await(FuncIOP.SyncStatMbNekko, "ObjectProxy.SyncStatMbNekko", 1);
        Await(FuncLOIII.OnConstruct, "ObjectProxy.OnConstruct", 1);
        Await(FuncLOIII.OnChangeStat, "ObjectProxy.OnChangeStat", 1);
        Await(FuncLOIII.SetUniqueId, "ObjectProxy.SetUniqueId", 1);
        Await(FuncLOIII.OnPlayerDropItem, "ObjectProxy.OnPlayerDropItem");
        Await(FuncLOIII.UpdateScore, "ObjectProxy.UpdateScore");
        Await(FuncLOIII.SyncStatTeleport, "ObjectProxy.SyncStatTeleport", 1);
        Await(FuncLOP.OnFoodMessage, "ObjectProxy.OnFoodMessage", 1);
        Await(FuncLOP.GetNetworkInstanceId, "ObjectProxy.GetNetworkInstanceId", -1);
        Await(FuncLOOOIII.ObjectRequestAction, "ObjectProxy.RequestAction", 1);
        Await(FuncLOOOIII.OnUpdateHp, "ObjectProxy.OnUpdateHp", 1);
        Await(FuncVO.RequestPosition, "ObjectProxy.RequestPosition");
        Await(FuncVO.NotifyPositionInitialized, "ObjectProxy.NotifyPositionInitialized");
        Await(FuncVO.RequestCreateOilPotEffect, "ObjectProxy.RequestCreateOilPotEffect");
        Await(FuncVO.RequestHp, "ObjectProxy.RequestHp");
        Await(FuncVO.NotifyHpSynchronizable, "ObjectProxy.NotifyHpSynchronizable");
        Await(FuncVO.NotifyItemStorageSynchronizable, "ObjectProxy.NotifyItemStorageSynchronizable");
        Await(FuncVOI.OnGhostWorkMesModeChanged, "ObjectProxy.OnGhostWorkMesModeChanged");
        Await(FuncVOI.OnBadConditionFinished, "ObjectProxy.OnBadConditionFinished");
        Await(FuncVOI.SetNetworkSynchronize, "ObjectProxy.SetNetworkSynchronize");
        Await(FuncVOII.OnBadConditionStarted, "ObjectProxy.OnBadConditionStarted");
        Await(FuncVOII.SyncChgEquipPos, "ObjectProxy.OnChgEquipPos");
    }
}
