using R3;
using Velmor.Boundary.Core;

namespace Velmor.Game.Sync;

/// <summary>This member's view of the co-op stage.</summary>
public sealed class StageManager
{
    /// <summary>Why a room takes nobody in.</summary>
    [Flags]
    public enum RoomLockFlags
    {
        PrivateRoom = 1,
        OrvelLock = 2,
        ScriptLoad = 4,
        Closing = 8,
        GameOverEnd = 16,
    }

    // WAITS: StageManager.DebugFlag
    public static bool DebugFlag
    {
        get => false;
        set { }
    }

    // WAITS: StageManager.IsFirstLogin
    public static bool IsFirstLogin => true;

    // WAITS: StageManager.CheckOrvelUpdate
    public static bool CheckOrvelUpdate() => true;

    // WAITS: StageManager.IsGameOver
    public static bool IsGameOver() => false;

    // WAITS: StageManager.GetDropManager
    public static MonsterDropItemManager? GetDropManager() => null;

    // WAITS: StageManager.NotifyInitialized
    public static void NotifyInitialized() { }

    // WAITS: StageManager.GameStart
    public static void GameStart(bool isAll) { }

    // WAITS: StageManager.SetRetryStageState
    public static void SetRetryStageState() { }

    // WAITS: StageManager.SetNetworkSynchronize
    public static void SetNetworkSynchronize(bool enable) { }

    // WAITS: StageManager.SetNetworkWaitStep
    public static void SetNetworkWaitStep(int step) { }

    // WAITS: StageManager.SetStartBossBattleTime
    public static void SetStartBossBattleTime() { }

    // WAITS: StageManager.SendGimmickFlag
    public static void SendGimmickFlag(int index, int flag) { }

    // WAITS: StageManager.SendHostFlag
    public static void SendHostFlag(int index, int flag) { }

    // WAITS: StageManager.SendOrvelSyncMessage
    public static void SendOrvelSyncMessage(int type, int key, int value) { }

    // WAITS: StageManager.SendOrvelSyncTimer
    public static bool SendOrvelSyncTimer(int id, int timer, int messageId) => false;

    // WAITS: StageManager.SetItemDropTables
    public static void SetItemDropTables(int kind, int index, int tableId) { }

    // WAITS: StageManager.RequestItemDropTables
    public static void RequestItemDropTables(int kind) { }

    // WAITS: StageManager.SetOrvelParmanentParamParts
    public static void SetOrvelParmanentParamParts(in OrvelParmanentParam param, bool withGimmik) { }

    // WAITS: StageManager.IsNetworkSynchronize
    public static bool IsNetworkSynchronize => false;

    // WAITS: StageManager.NetworkSynchronize
    public static ReadOnlyReactiveProperty<bool> NetworkSynchronize => new ReactiveProperty<bool>(true);

    // WAITS: StageManager.SetPlayerDead
    public static void SetPlayerDead(int playerId, bool enable) { }

    // WAITS: StageManager.IsSyncCaravanWork
    public static bool IsSyncCaravanWork(int partyId) => true;
}
