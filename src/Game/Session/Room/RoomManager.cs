using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Debug;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Session;

/// <summary>The party of the room that the client plays in. There is one for each joined room.</summary>
public sealed partial class RoomManager
{
    public const int PLAYER_NUM = 4;

    const int None = -1;
    const int HostBit = 1 << 31;
    const int HostSeatShift = 8;

    int partyId = None;

    RoomManager()
    {
    }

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

    public enum JoinType
    {
        Anyone,
        FriendOnly,
    }

    public enum JoinMode
    {
        Stop,
        Auto,

        /// <summary>The stage has begun for all.</summary>
        Manual,
    }

    /// <summary>Null outside a room.</summary>
    public static RoomManager? Instance
    {
        get => Shared.Manager;
        internal set => Shared.Manager = value;
    }

    public static bool IsConnection => Connection is { IsRoomConnected: true };

    public static bool IsSingleMode => MyPartyId == None || !IsConnection;

    public static bool IsHost => Connection?.CheckIsHost() ?? false;

    /// <summary>This client's seat, 0 to 3; -1 while it has none.</summary>
    public static int MyPartyId => Instance?.partyId ?? None;

    /// <summary>The seat that this client had last.</summary>
    public static int LastPartyId => Shared.LastPartyId;

    /// <summary>The room was made by this user, in the year and with the mana that the game still has.</summary>
    public static bool IsOwnerSaved => Shared.IsOwnerSaved;

    /// <summary>A co-op game was started.</summary>
    public static bool IsStartMulti
    {
        get => Shared.IsStartMulti;
        set => Shared.IsStartMulti = value;
    }

    public static QuorlAdapter? MyPlayerAdapter => Shared.MyPlayerAdapter.OrNull();

    /// <summary>The room as it was last read or written. It stays when the session has ended.</summary>
    public static CustomizableMatchRoom? LastRoom
    {
        get => Shared.LastRoom;
        set => Shared.LastRoom = value;
    }

    static State Shared => Run.Current.Get<State>();

    static IGameConnectionManager? Connection => NetworkManager.GameConnection;

    public static RoomManager GetOrCreate() => Instance ??= new RoomManager();

    /// <summary>
    /// For the core: whether this client is the host (bit 31), and its own and the host's seat + 1 (bits 0 to 7 and 8 to 15).
    /// </summary>
    public static int GetRoomFlag()
    {
        if (IsSingleMode) return HostBit | 1 << HostSeatShift | 1;
        var hostSeat = Array.FindIndex(MemberInfos!, static seat => seat is { isHost: true });
        return (IsHost ? HostBit : 0) | (hostSeat + 1) << HostSeatShift | MyPartyId + 1;
    }

    /// <summary>Only a host who has inherited the room remembers the attribute of its owner's crystal.</summary>
    public static void SetOrgXtalAttr(int attribute) =>
        Shared.OrgXtalAttr = Instance is not null && GetParser().Owner is { IsMine: false } && IsHost ? attribute : None;

    public static int GetOrgXtalAttr() => Shared.OrgXtalAttr;

    /// <summary>A room was created or joined.</summary>
    public static void JoinReset()
    {
        // A forced leave may have taken the core out of its closing step, which then never ended.
        ClearClosingMode();
        Shared.OrgXtalAttr = None;
        TestNetwork.quorlRoom = true;
        MyPlayerAdapter?.Owner.Destroy();
        var adapter = CharacterFactory.Instance?.InstantiateNetworkAdapter(CharacterFactory.NetworkType.Player);
        Shared.MyPlayerAdapter = adapter?.Get<QuorlAdapter>();
        CheckOwnerAttribute();
    }

    /// <summary>The session of the room has ended.</summary>
    public static void LeaveReset()
    {
        ClearContinueMode();
        ClrChangeStageID();
        Instance = null;
        StageManager.Destroy();
        TestNetwork.quorlRoom = false;
        MyPlayerAdapter?.Owner.Destroy();
        Shared.MyPlayerAdapter = null;
        SyncTimeManager.Destroy();
        ActionManager.Clear();
        OrvelEngine.Instance?.ResetStatus();
    }

    public static void CheckOwnerAttribute() => Shared.IsOwnerSaved =
        GetParser().Owner is { IsMine: true } owner
        && owner.year == NetworkManager.Database?.User.MyData.year
        && (int)ReadNumber(ConnectedRoom, RoomFields.OwnerMana) == MatchingManager.GetMana();

    /// <summary>The same keys, with each value as a text.</summary>
    public static Dictionary<string, string> ConvertRoomLog(IReadOnlyDictionary<string, object?> log) =>
        log.ToDictionary(static entry => entry.Key, static entry => FormattableString.Invariant($"{entry.Value}"));

    public void SetMyPartyId(int id)
    {
        partyId = id;
        if (id >= 0) Shared.LastPartyId = id;
    }

    /// <summary>What outlives the rooms.</summary>
    sealed class State
    {
        internal RoomManager? Manager;
        internal CustomizableMatchRoom? LastRoom;
        internal QuorlAdapter? MyPlayerAdapter;
        internal Action<UserInfo>? OnChangeHost;
        internal int LastPartyId;
        internal int OrgXtalAttr = None;
        internal bool IsOwnerSaved;
        internal bool IsStartMulti;
    }
}
