using Velmor.Boundary.Core;
using Velmor.Game.Hud;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using static Velmor.Game.Sync.StageManager.RoomLockFlags;

namespace Velmor.Game.CoreBridge;

// What the core wants of the room and of the other members' cores.
partial class SystemProxy
{
    enum LockMode
    {
        LockForScript,
        UnlockForScript,
        LockForLoad,
        UnlockForLoad,
    }

    static IGameConnectionManager? Connection => NetworkManager.GameConnection;

    public static void OnLeaveRoom() => Connection?.LeaveRoom(null, null, force: false, config: null);

    public static void OnMultiGameContinue() => RoomManager.Resume();

    public static void CloseRoom() => Connection?.CloseRoom(null, null, config: null, shouldDisconnect: true);

    public static void SetRoomLock(int mode)
    {
        switch ((LockMode)mode)
        {
            case LockMode.LockForScript:
                RoomManager.Lock = OrvelLock;
                break;
            case LockMode.UnlockForScript:
                RoomManager.Unlock = OrvelLock;
                break;
            case LockMode.LockForLoad:
                RoomManager.Lock = ScriptLoad;
                PublishRoomStatus();
                break;
            case LockMode.UnlockForLoad:
                RoomManager.Unlock = ScriptLoad;
                PublishRoomStatus();
                break;
        }
    }

    public static void EnableWaitingForRoomUnlocked(int enable) => Connection?.ShouldWaitForRoomUnlocked = enable != 0;

    public static void SetUnsynchronizedScene(int enable) => Connection?.Monitoring = enable == 0;

    public static void SetNetworkSync(int enable) => StageManager.SetNetworkSynchronize(enable > 0);

    public static void SetNetworkWait(int step) => StageManager.SetNetworkWaitStep(step);

    public static int CheckOrvelUpdate() => StageManager.CheckOrvelUpdate() ? 1 : 0;

    public static void NotifyInitialized() => StageManager.NotifyInitialized();

    public static void SyncBossBattleStartTime()
    {
        PlayersUI.Instance?.SetBonusPlayerBossFlgs();
        StageManager.SetStartBossBattleTime();
    }

    public static void OnOrvelSyncMessage(int type, int key, int value) => StageManager.SendOrvelSyncMessage(type, key, value);

    public static void OnOrvelSyncStatus(int arg1, int arg2, int arg3)
    {
        if (arg1 == (int)OrvelSyncStatus.OnCompleteWorldmapInitialize) WorldMapAssetLoader.OnWorldmapInitialized();
    }

    public static void OnSetSyncTimer(int id, int time, int messageId)
    {
        if (RoomManager.IsHost) StageManager.SendOrvelSyncTimer(id, time, messageId);
    }

    public static unsafe long SyncParmanent(nint withGimmik) => OrvelEngine.Instance?.RequestOrvelParmanent(*(int*)withGimmik != 0) ?? 0;

    public static void SyncIdleMotion(int period) => OrvelEngine.Instance?.SyncIdleMotion(period);

    public static void StartCurrentMotion() => OrvelEngine.Instance?.StartCurrentMotion();

    /// <summary>Whether the room can be joined follows from its locks, but is written only with its status.</summary>
    internal static void PublishRoomStatus() => RoomManager.Status = RoomManager.Status;
}
