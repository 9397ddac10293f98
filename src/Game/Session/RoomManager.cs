using Velmor.Boundary;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Session;

/// <summary>The party of the room that the client plays in. There is one for each joined room.</summary>
public sealed partial class RoomManager(int myPartyId)
{
    const uint Host = 0x80000000;

    readonly int myPartyId = myPartyId;

    public enum RoomStatus
    {
        Close,
        Open,
        Ready,
        Start,
        Restart,
        End,
        Initialized,
    }

    public enum JoinMode
    {
        Stop,
        Auto,
        Manual,
    }

    public static RoomManager? Instance
    {
        get => Run.Current.Get<Slot>().Manager;
        internal set => Run.Current.Get<Slot>().Manager = value;
    }

    public static bool IsSingleMode => MyPartyId == -1 || NetworkManager.GameConnection is not { IsRoomConnected: true };

    // WAITS: RoomManager.IsConnection
    public static bool IsConnection => !IsSingleMode;

    public static bool IsHost => NetworkManager.GameConnection?.CheckIsHost() ?? false;

    /// <summary>This client's seat, 0 to 3; -1 outside a room.</summary>
    public static int MyPartyId => Instance?.myPartyId ?? -1;

    /// <summary>A co-op game was started.</summary>
    public static bool IsStartMulti
    {
        get => Run.Current.Get<Slot>().IsStartMulti;
        set => Run.Current.Get<Slot>().IsStartMulti = value;
    }

    /// <summary>The room that was joined last.</summary>
    // WAITS: RoomManager.LastRoom
    public static CustomizableMatchRoom? LastRoom => null;

    // WAITS: RoomManager.MyPartyInfo
    public static UserInfo? MyPartyInfo => null;

    // WAITS: RoomManager.MyPlayerAdapter
    public static QuorlAdapter? MyPlayerAdapter => null;

    // WAITS: RoomManager.StageId
    public static int StageId => -1;

    // WAITS: RoomManager.StageName
    public static string StageName => "";

    // WAITS: RoomManager.StartBossBattleTime
    public static float StartBossBattleTime => 0;

    // WAITS: RoomManager.GameStartMode
    public static JoinMode GameStartMode { get => JoinMode.Manual; set { } }

    /// <summary>Setting it tells all members, also when the value stays the same.</summary>
    // WAITS: RoomManager.Status
    public static RoomStatus Status { get => RoomStatus.Close; set { } }

    /// <summary>The lock word. Setting it adds bits.</summary>
    // WAITS: RoomManager.Lock
    public static StageManager.RoomLockFlags Lock { get => 0; set { } }

    // WAITS: RoomManager.Unlock
    public static StageManager.RoomLockFlags Unlock { set { } }

    /// <summary>
    /// For the core: whether this client is the host (bit 31), and its own and the host's seat + 1 (bits 0 to 7 and 8 to 15).
    /// </summary>
    // WAITS: RoomManager.GetRoomFlag (in a room)
    public static int GetRoomFlag() => unchecked((int)(Host | 1 << 8 | 1));

    /// <summary>The seat is still held for who has just left it.</summary>
    // WAITS: RoomManager.IsReservationTime
    public static bool IsReservationTime(int partyId) => false;

    // WAITS: RoomManager.GetReachableStageFLG
    public static int GetReachableStageFLG(bool low) => 0;

    // WAITS: RoomManager.GetClearStageFLG
    public static int GetClearStageFLG(bool low) => 0;

    // WAITS: RoomManager.GetParser
    public static IRoomParse? GetParser() => null;

    // WAITS: RoomManager.ChangeStage
    public static void ChangeStage(int stageId, string stageName) { }

    // WAITS: RoomManager.Resume
    public static void Resume() { }

    // WAITS: RoomManager.InitContinueMode
    public static bool InitContinueMode() => false;

    // WAITS: RoomManager.InitClosingMode
    public static void InitClosingMode() { }

    // WAITS: RoomManager.ClearClosingMode
    public static void ClearClosingMode() { }

    /// <summary>A seat.</summary>
    // WAITS: RoomManager.UserInfo
    public sealed class UserInfo
    {
        public RoomStatus status;
    }

    sealed class Slot
    {
        internal RoomManager? Manager;
        internal bool IsStartMulti;
    }
}
