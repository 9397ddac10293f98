/*
 * Registers the calls that keep a shared game in step. GameProxy takes drops, flags, bonus
 * conditions and sync results; SystemProxy takes times, waiting, idle motion and the sync
 * messages. Several indexes and handlers have different names, so the pair on a line is the way
 * from one to the other.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetSyncFunctions()
    {
        SetFunction(FuncVP.SetDropItems, GameProxy.SetDropItems);
        // Asks for the drop data without an argument or a result; SetDropItems and SetItemDropInfo
        // are separate entries.
        SetFunction(FuncV.RequestItemDropTable, GameProxy.RequestItemDropInfos);
        SetFunction(FuncV.SendSyncResults, GameProxy.SendSyncResults);
        SetFunction(FuncVI.SetMoveSimulateMode, GameProxy.SetMoveSimulateMode);
        SetFunction(FuncVII.SetGimmickFlag, GameProxy.OnSetGimmickFlag);
        SetFunction(FuncVII.SetHostFlag, GameProxy.OnSetHostFlag);
        SetFunction(FuncVII.SetBonusCondition, GameProxy.SetBonusCondition);
        SetFunction(FuncVIII.SetItemDropInfo, GameProxy.SetItemDropTableId);

        // The core asks for GetRoomTime and gets the result of GetStartBattleTime, as an int32.
        // GetStartBattleMilliSecond has an int64 result and takes a record.
        SetFunction(FuncIV.GetRoomTime, SystemProxy.GetStartBattleTime);
        SetFunction(FuncIV.GetBossStartElapsedTime, SystemProxy.GetBossStartElapsedTime);
        SetFunction(FuncLP.SyncParmanent, SystemProxy.SyncParmanent);
        SetFunction(FuncLP.GetTime, SystemProxy.GetTime);
        SetFunction(FuncLP.GetStartBattleMilliSecond, SystemProxy.GetStartBattleMilliSecond);
        SetFunction(FuncV.SetStartBossBattle, SystemProxy.SyncBossBattleStartTime);
        SetFunction(FuncV.NotifyInitialized, SystemProxy.NotifyInitialized);
        SetFunction(FuncV.StartCurrentMotion, SystemProxy.StartCurrentMotion);
        SetFunction(FuncVI.SetNetworkSync, SystemProxy.SetNetworkSync);
        SetFunction(FuncVI.SetNetworkWait, SystemProxy.SetNetworkWait);
        SetFunction(FuncVI.SetUnsynchronizedScene, SystemProxy.SetUnsynchronizedScene);
        SetFunction(FuncVI.SyncIdleMotion, SystemProxy.SyncIdleMotion);
        // SendSyncMessage, SetSyncTimer and SyncStatus share one signature of three ints, so a
        // mix-up of their handlers would compile.
        SetFunction(FuncVIII.SendSyncMessage, SystemProxy.OnOrvelSyncMessage);
        SetFunction(FuncVIII.SetSyncTimer, SystemProxy.OnSetSyncTimer);
        SetFunction(FuncVIII.SyncStatus, SystemProxy.OnOrvelSyncStatus);
    }
}
