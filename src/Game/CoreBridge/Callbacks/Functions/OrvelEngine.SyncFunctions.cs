using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetSyncFunctions()
    {
        Await(FuncVP.SetDropItems, "GameProxy.SetDropItems");
        Await(FuncV.RequestItemDropTable, "GameProxy.RequestItemDropInfos");
        Await(FuncV.SendSyncResults, "GameProxy.SendSyncResults");
        Await(FuncVI.SetMoveSimulateMode, "GameProxy.SetMoveSimulateMode");
        Await(FuncVII.SetGimmickFlag, "GameProxy.OnSetGimmickFlag");
        Await(FuncVII.SetHostFlag, "GameProxy.OnSetHostFlag");
        Await(FuncVII.SetBonusCondition, "GameProxy.SetBonusCondition");
        Await(FuncVIII.SetItemDropInfo, "GameProxy.SetItemDropTableId");

        Await(FuncIV.GetRoomTime, "SystemProxy.GetStartBattleTime");
        Await(FuncIV.GetBossStartElapsedTime, "SystemProxy.GetBossStartElapsedTime");
        Await(FuncLP.SyncParmanent, "SystemProxy.SyncParmanent");
        Await(FuncLP.GetTime, "SystemProxy.GetTime");
        Await(FuncLP.GetStartBattleMilliSecond, "SystemProxy.GetStartBattleMilliSecond");
        Await(FuncV.SetStartBossBattle, "SystemProxy.SyncBossBattleStartTime");
        Await(FuncV.NotifyInitialized, "SystemProxy.NotifyInitialized");
        Await(FuncV.StartCurrentMotion, "SystemProxy.StartCurrentMotion");
        Await(FuncVI.SetNetworkSync, "SystemProxy.SetNetworkSync");
        Await(FuncVI.SetNetworkWait, "SystemProxy.SetNetworkWait");
        Await(FuncVI.SetUnsynchronizedScene, "SystemProxy.SetUnsynchronizedScene");
        Await(FuncVI.SyncIdleMotion, "SystemProxy.SyncIdleMotion");
        Await(FuncVIII.SendSyncMessage, "SystemProxy.OnOrvelSyncMessage");
        Await(FuncVIII.SetSyncTimer, "SystemProxy.OnSetSyncTimer");
        Await(FuncVIII.SyncStatus, "SystemProxy.OnOrvelSyncStatus");
    }
}
