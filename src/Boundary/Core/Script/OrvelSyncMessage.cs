namespace Velmor.Boundary.Core;

/// <summary>Types of the system messages among the sync messages.</summary>
public static class OrvelSyncMessage
{
    public const int SYNC_SYSTEM_NET_TYPE_LOCAL_LOADED_SCRIPT = 0x10000;
    public const int SYNC_SYSTEM_NET_TYPE_DISCONNECT_MYSESSION = 0x10001;
    public const int SYNC_SYSTEM_NET_TYPE_RETURN_TO_WORLD = 0x10002;
    public const int SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP = 0x10003;
    public const int SYNC_SYSTEM_NET_TYPE_ROOM_DELETED = 0x10004;
    public const int SYNC_SYSTEM_NET_TYPE_RESCUE = 0x10005;

    /// <summary>The next new game begins with a caravan: value 1 for a fresh one, 2 for one that has come far.</summary>
    public const int SYNC_SYSTEM_NET_TYPE_READY_CARAVAN = 0x1F000;

    public const int SYNC_SYSTEM_NET_TYPE_REACHABLE_STATE = 0xFFF0;
    public const int SYNC_SYSTEM_NET_TYPE_CLEAR_STATE = 0xFFF1;
    public const int SYNC_SYSTEM_NET_TYPE_CHANGE_STAGE = 0xFFF2;
    public const int SYNC_SYSTEM_NET_TYPE_OWNER_XTAL_ATTR = 0xFFF3;

    /// <summary>Values of <see cref="SYNC_SYSTEM_NET_TYPE_MULTI_CONTINUE_SETUP"/>.</summary>
    public enum MultiContinueSetup
    {
        LIQUIDATE_NEXT_STAGE = 5,
        LIQUIDATE_ROOM_CLOSE,
    }
}
