using Velmor.Game.CoreBridge;
using Velmor.Game.Session;

namespace Velmor.Game.Sync;

// What the core has to say to the room.
partial class StageManager
{
    // Of a flag that is set several times in a frame only the last value travels.
    readonly Dictionary<int, int> queGimmickFlag = [];
    readonly Dictionary<int, int> queHostFlag = [];

    /// <summary>When this member met the boss, by the room's clock.</summary>
    float? bossStartTime;

    public static bool IsStartBoss => Instance is { bossStartTime: not null };

    public static void SendGimmickFlag(int index, int flag) => Instance?.queGimmickFlag[index] = flag;

    public static void SendHostFlag(int index, int flag) => Instance?.queHostFlag[index] = flag;

    public static void SetNetworkWaitStep(int step) => Instance?.synchronizer?.SendNetworkWaitStep(step);

    public static void SetStartBossBattleTime()
    {
        if (Instance is not { bossStartTime: null } manager) return;
        manager.bossStartTime = SyncTimeManager.SyncTime;
        manager.TellBossStartTime();
    }

    /// <summary>Comes back to the own core in any case, and reaches the others if its type is a shared one.</summary>
    public static void SendOrvelSyncMessage(int type, int key, int value)
    {
        if (type > UniqueDataSynchronizer.LastSharedType)
            QuendPluginIF.Orvel_ReceiveSyncMessage(OrvelEngine.SystemSender, type, key, value);
        else if (Instance?.synchronizer is { } room) room.SendOrvelSyncMessage(type, key, value);
        else QuendPluginIF.Orvel_ReceiveSyncMessage(UniqueDataSynchronizer.OwnPlayerIndex, type, key, value);
    }

    public static bool SendOrvelSyncTimer(int id, int timer, int messageId)
    {
        if (Instance?.synchronizer is not { } room) return false;
        room.SendOrvelSyncTimer(id, timer, messageId);
        return true;
    }

    void TellBossStartTime()
    {
        if (bossStartTime is { } time) synchronizer?.SendBossStartTime(time);
    }

    void SendFlags(UniqueDataSynchronizer room)
    {
        if (RoomManager.IsHost)
        {
            foreach (var (index, flag) in queGimmickFlag) room.SendGimmickFlag(index, flag);
            foreach (var (index, flag) in queHostFlag) room.SendHostFlag(index, flag);
        }
        queGimmickFlag.Clear();
        queHostFlag.Clear();
    }
}
