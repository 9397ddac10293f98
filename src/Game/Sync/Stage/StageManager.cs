using R3;
using Velmor.Boundary;
using Velmor.Game.Session;
using Velmor.Game.Web;

namespace Velmor.Game.Sync;

/// <summary>
/// This member's view of the stages of one room. Outside a room there is none: questions then get the answer that lets a lone
/// player go on, and orders do nothing.
/// </summary>
public sealed partial class StageManager
{
    readonly ReactiveProperty<bool> networkSync = new(true);
    readonly CaravanExchange caravans = new();
    readonly RoomOpening opening = new();

    /// <summary>Known from its first step on.</summary>
    UniqueDataSynchronizer? synchronizer;

    StageManager() => RoomManager.OnChangeHost += OnChangeHost;

    public enum StageState
    {
        Create,

        /// <summary>In the room, on the way to a stage.</summary>
        Initialize,

        /// <summary>The core has the members' characters.</summary>
        Ready,
        Start,
    }

    /// <summary>How far something has come that another member is asked for.</summary>
    public enum OrvelSyncState
    {
        None,

        /// <summary>It is wanted.</summary>
        Request,

        /// <summary>It is here.</summary>
        Response,
        Sending,

        /// <summary>The request was delivered.</summary>
        Wait,
    }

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

    public static StageManager? Instance => Shared.Manager;

    /// <summary>The link to the room is up.</summary>
    public static bool IsConnected
    {
        get => Shared.IsConnected;
        internal set => Shared.IsConnected = value;
    }

    /// <summary>Rooms are made for the stages of the developers' table.</summary>
    public static bool DebugFlag
    {
        get => Shared.DebugFlag;
        set => Shared.DebugFlag = value;
    }

    /// <summary>The core switches this off for scenes that each member sees alone.</summary>
    public static bool IsNetworkSynchronize => Instance?.networkSync.Value ?? false;

    public static ReadOnlyReactiveProperty<bool> NetworkSynchronize => Instance?.networkSync ?? new(true);

    public StageState State { get; private set; }

    internal static bool IsStarted => Instance is { State: StageState.Start };

    static Slot Shared => Run.Current.Get<Slot>();

    static bool IsRoomConnected => NetworkManager.GameConnection is { IsRoomConnected: true };

    public static StageManager GetOrCreate() => Shared.Manager ??= new();

    public static void Destroy()
    {
        if (Instance is { } manager) RoomManager.OnChangeHost -= manager.OnChangeHost;
        Shared.Manager = null;
        IsConnected = false;
    }

    public static int GetStageId() => RoomManager.StageId;

    public static void SetNetworkSynchronize(bool enable) => Instance?.networkSync.Value = enable;

    public void Update(UniqueDataSynchronizer synchronizer)
    {
        if (this != Instance) return;
        this.synchronizer = synchronizer;
        if (synchronizer.IsReady())
        {
            SendFlags(synchronizer);
            StartGameWhenAllAreIn();
        }
        caravans.SendRequests(synchronizer);
        ContinueWhenAllRestart();
        if (RoomManager.IsHost) opening.Update();
        IsConnected = IsRoomConnected;
    }

    void OnChangeHost(RoomManager.UserInfo host)
    {
        worldQuestion = default;
        dropManager?.OnChangeHost(host);
        // The former host may have been silent when the fight began. What is left of a former stage says nothing of this one.
        if (State == StageState.Start) TellBossStartTime();
    }

    sealed class Slot
    {
        internal StageManager? Manager;
        internal bool IsConnected;
        internal bool DebugFlag;
    }
}
