using Velmor.Game.CoreBridge;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using static Velmor.Boundary.Core.OrvelSyncMessage;

namespace Velmor.Game.Hud;

/// <summary>Tells the cores of a room what they need in order to go on to another stage together.</summary>
static class StageFlagMessages
{
    const int LowWord = 0;
    const int HighWord = 1;

    internal static void Send()
    {
        SendReachableStage();
        if (RoomManager.LastRoom is { } room && new RoomInfoAdapter(room).UserId == NetworkManager.UserId) SendOwnerXtalAttr();
    }

    static void SendReachableStage()
    {
        StageManager.SendOrvelSyncMessage(SYNC_SYSTEM_NET_TYPE_REACHABLE_STATE, LowWord, RoomManager.GetReachableStageFLG(low: true));
        StageManager.SendOrvelSyncMessage(SYNC_SYSTEM_NET_TYPE_REACHABLE_STATE, HighWord, RoomManager.GetReachableStageFLG(low: false));
        StageManager.SendOrvelSyncMessage(SYNC_SYSTEM_NET_TYPE_CLEAR_STATE, LowWord, RoomManager.GetClearStageFLG(low: true));
        StageManager.SendOrvelSyncMessage(SYNC_SYSTEM_NET_TYPE_CLEAR_STATE, HighWord, RoomManager.GetClearStageFLG(low: false));
    }

    static void SendOwnerXtalAttr() =>
        StageManager.SendOrvelSyncMessage(SYNC_SYSTEM_NET_TYPE_OWNER_XTAL_ATTR, 0, QuendPluginIF.Orvel_GetMultiBackupXtalAttrib());
}
