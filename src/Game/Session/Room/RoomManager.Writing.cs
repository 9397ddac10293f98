using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Net.Client.Rooms;
using static Velmor.Game.Sync.StageManager.RoomLockFlags;

namespace Velmor.Game.Session;

// The shared state field by field. Only the host writes it; on other clients the setters change nothing in the room.
partial class RoomManager
{
    /// <summary>A script id is ten times the stage, and the number of the script.</summary>
    internal const int ScriptsPerStage = 10;

    /// <summary>The battle with the boss has begun in an earlier script.</summary>
    const float BossTimeAfterStageChange = 1;

    StageManager.RoomLockFlags joinable;

    /// <summary>Setting it tells all members, also when the value stays the same, and with it whether the room can be joined.</summary>
    public static RoomStatus Status
    {
        get => (RoomStatus)ReadNumber(ConnectedRoom, RoomFields.RoomState);
        set
        {
            if (HostedRoom is not { } room) return;
            if (value == RoomStatus.Start && room.state != (int)RoomStatus.Start)
            {
                Put(room, RoomFields.StartBattleTime, SyncTimeManager.SyncTime);
                Put(room, RoomFields.StartBossBattleTime, 0f);
                Put(room, RoomFields.OpenRoomTime, UnixTime.Now);
            }
            room.state = (int)value;
            room.isJoinable = IsJoinable;
            Send(room, new() { state = room.state, isJoinable = room.isJoinable });
        }
    }

    /// <summary>The id of the room's script, not of its stage; -1 without a room.</summary>
    public static int StageId
    {
        get => ConnectedRoom is { } room ? (int)room.key3 : None;
        set
        {
            if (value < 0 || HostedRoom is not { } room) return;
            if (StartBossBattleTime > BossTimeAfterStageChange) Put(room, RoomFields.StartBossBattleTime, BossTimeAfterStageChange);
            Send(room, new() { key3 = value, key4 = value / ScriptsPerStage });
        }
    }

    /// <summary>The name of the room's script.</summary>
    public static string StageName
    {
        get => ConnectedRoom?.stringKey ?? "";
        set => SetRoomParameter(RoomFields.ScriptName, value, force: true);
    }

    public static JoinMode GameStartMode
    {
        get => ConnectedRoom is { } room ? (JoinMode)room.key6 : JoinMode.Manual;
        set => SetRoomParameter(RoomFields.JoinMode, (double)value, force: true);
    }

    public static JoinType CurrentJoinType
    {
        get => (JoinType)ReadNumber(ConnectedRoom, RoomFields.JoinType);
        set => SetRoomParameter(RoomFields.JoinType, (double)value, force: true);
    }

    /// <summary>By the room's clock. Of several times the earliest stays; 0 clears it.</summary>
    public static float StartBossBattleTime
    {
        get => (float)ReadNumber(ConnectedRoom, RoomFields.StartBossBattleTime);
        set
        {
            if (GetRoomParameter(RoomFields.StartBossBattleTime) is null) return;
            var stored = StartBossBattleTime;
            if (stored <= BossTimeAfterStageChange || value < stored || MathUtils.IsFloatZero(value))
                SetRoomParameter(RoomFields.StartBossBattleTime, value, force: true);
        }
    }

    /// <summary>The lock word. Setting it adds bits.</summary>
    public static StageManager.RoomLockFlags Lock
    {
        get => Instance?.joinable ?? 0;
        set => Instance?.SetLockWord(Lock | value);
    }

    /// <summary>Takes bits out of the lock word.</summary>
    public static StageManager.RoomLockFlags Unlock
    {
        set => Instance?.SetLockWord(Lock & ~value);
    }

    /// <summary>Not before the room has its number: by that a guest tells the web service where he is.</summary>
    public static bool IsJoinable =>
        Instance is not null && (Lock & (PrivateRoom | ScriptLoad)) == 0 && ReadNumber(ConnectedRoom, RoomFields.SearchId) != 0;

    /// <summary>The joined room, if this client may write to it.</summary>
    static CustomizableMatchRoom? HostedRoom => IsHost && JoinedRoom is { } room ? LastRoom = room : null;

    /// <summary>Changes the own likeness of the room where that field is kept there, and answers the value.</summary>
    /// <param name="value">Boxed as exactly the type of the field.</param>
    /// <param name="force">Sends it at once, and not only with the next write.</param>
    public static object SetRoomParameter(RoomFields field, object value, bool force)
    {
        if (HostedRoom is not { } room) return value;
        Mirror(room, field, value);
        if (!force) return value;
        var hasOwnField = field >= RoomFields.RoomState && field != RoomFields.MemberCount;
        Send(room, hasOwnField ? new(new Dictionary<string, object?> { [field.Key] = value }) : new());
        return value;
    }

    /// <summary>The web service has registered the new room.</summary>
    public static void UpdateRoomId(long id, long roomNumber)
    {
        if (HostedRoom is not { } room) return;
        var log = GetParser().RoomLogs ?? new();
        log.id = id;
        Put(room, RoomFields.RoomId, id);
        Put(room, RoomFields.RoomLogs, JsonRecords.Write(log));
        room.key5 = roomNumber;
        room.isJoinable = IsJoinable;
        Send(room, new() { key5 = roomNumber, isJoinable = room.isJoinable }, reportsFailure: false);
    }

    /// <summary>The core changes its script.</summary>
    public static void ChangeStage(int stageId, string stageName)
    {
        StageId = stageId;
        StageName = stageName;
        StageManager.GetDropManager()?.Reload(stageName);
        var locks = Lock | (StageManager.RoomLockFlags)ReadNumber(ConnectedRoom, RoomFields.RoomLock);
        if (locks.HasFlag(GameOverEnd)) Unlock = GameOverEnd | PrivateRoom;
    }

    static void Mirror(CustomizableMatchRoom room, RoomFields field, object value)
    {
        switch (field)
        {
            case RoomFields.RoomId or (>= RoomFields.StartBossBattleTime and <= RoomFields.CurrentMember) or RoomFields.StageIndex
                or RoomFields.RoomLogs or RoomFields.RoomLock or RoomFields.HostId or RoomFields.OwnerMana:
                Put(room, field, value);
                break;
            case RoomFields.RoomState: room.state = (int)value; break;
            case RoomFields.ScriptName: room.stringKey = (string)value; break;
            case RoomFields.JoinType: room.key1 = (double)value; break;
            case RoomFields.SearchId: room.key5 = (double)value; break;
            case RoomFields.JoinMode: room.key6 = (double)value; break;
            case RoomFields.TotalMember: room.key8 = (double)value; break;
        }
    }

    static void Put(CustomizableMatchRoom room, RoomFields field, object value) => (room.properties ??= [])[field.Key] = value;

    /// <summary>The server replaces the map whole. So it is always the room's own map that goes out, and never a copy.</summary>
    static void Send(CustomizableMatchRoom room, RoomProperties changed, bool reportsFailure = true)
    {
        changed.name ??= room.name;
        changed.properties = room.properties;
        QuorlNetwork.instance.SetRoom(
            room.primaryKey, changed, static _ => { }, reportsFailure ? SessionErrors.Reporter(ErrorEventType.SetRoom) : null);
    }

    void SetLockWord(StageManager.RoomLockFlags word)
    {
        joinable = word;
        SetRoomParameter(RoomFields.RoomLock, (int)word, force: true);
    }
}
