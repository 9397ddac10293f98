using System.Collections.Frozen;
using System.Globalization;
using Velmor.Boundary;
using Velmor.Game.Net;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Session;

// Where in the record of a room its shared state lies, and how it is read.
partial class RoomManager
{
    public static readonly FrozenDictionary<RoomFields, string> RoomPropertieFields = new Dictionary<RoomFields, string>
    {
        [RoomFields.RoomId] = "room_id",
        [RoomFields.CommentId] = "comment_id",
        [RoomFields.RoomOwner] = "room_owner",
        [RoomFields.ReserveTime] = "reserve_time",
        [RoomFields.OpenRoomTime] = "open_room_time",
        [RoomFields.StartBossBattleTime] = "start_boss_battle_time",
        [RoomFields.StartBattleTime] = "start_battle_time",
        [RoomFields.ReserveUsers] = "reserve_users",
        [RoomFields.BlockList] = "block_list",
        [RoomFields.CurrentMember] = "current_member",
        [RoomFields.PlatformMask] = "platform_mask",
        [RoomFields.ClosedPlatform] = "closed_platform",
        [RoomFields.StageIndex] = "stage_index",
        [RoomFields.RoomLogs] = "room_log",
        [RoomFields.EasyCreation] = "easy_create",
        [RoomFields.RoomLock] = "room_lock",
        [RoomFields.HostId] = "host_id",
        [RoomFields.OwnerMana] = "room_mana",
        [RoomFields.Edition] = "edition",
        [RoomFields.RoomState] = "state",
        [RoomFields.StageName] = "name",
        [RoomFields.ScriptName] = "stringKey",
        [RoomFields.JoinType] = "key1",
        [RoomFields.StageLevel] = "key2",
        [RoomFields.ScriptId] = "key3",
        [RoomFields.StageId] = "key4",
        [RoomFields.SearchId] = "key5",
        [RoomFields.JoinMode] = "key6",
        [RoomFields.MoralRate] = "key7",
        [RoomFields.TotalMember] = "key8",
        [RoomFields.Capacity] = "capacity",
    }.ToFrozenDictionary();

    /// <summary>Those before <see cref="RoomState"/> are entries of the room's own map; the others are fields that rooms have.</summary>
    public enum RoomFields
    {
        /// <summary>At the web service.</summary>
        RoomId,
        CommentId,
        RoomOwner,

        /// <summary>Minutes of battle after which a room for friends opens to all; 0 for never.</summary>
        ReserveTime,
        OpenRoomTime,
        StartBossBattleTime,
        StartBattleTime,
        ReserveUsers,
        BlockList,
        CurrentMember,
        PlatformMask,
        ClosedPlatform,
        StageIndex,
        RoomLogs,
        EasyCreation,
        RoomLock,
        HostId,
        OwnerMana,

        /// <summary>The <see cref="GameEdition"/> of its members.</summary>
        Edition,
        RoomState,
        StageName,
        ScriptName,
        JoinType,
        StageLevel,
        ScriptId,
        StageId,

        /// <summary>The number by which players find the room.</summary>
        SearchId,
        JoinMode,
        MoralRate,

        /// <summary>Members and the seats that are kept for invited friends.</summary>
        TotalMember,
        MemberCount,
        Capacity,
    }

    static CustomizableMatchRoom? JoinedRoom => QuorlNetwork.isInitialized ? QuorlNetwork.instance.room : null;

    static CustomizableMatchRoom? ConnectedRoom => LastRoom = JoinedRoom ?? LastRoom;

    /// <summary>There is one parser, and each call points it anew: take what is needed at once.</summary>
    public static IRoomParse GetParser() => Run.Current.Get<RoomData>().GetRoom();

    /// <inheritdoc cref="GetParser()"/>
    /// <param name="record">Null stands for the connected room.</param>
    public static IRoomParse GetParser(RoomInfo? record) => Run.Current.Get<RoomData>().GetRoom(record);

    /// <summary>Of the joined room, or else of the last one.</summary>
    public static object? GetRoomParameter(RoomFields field) => GetRoomParameter(ConnectedRoom, field);

    public static object? GetRoomParameter(RoomInfo? room, RoomFields field) =>
        GetRoomParameter(room is null ? ConnectedRoom : AsRoom(room), field);

    public static object? GetRoomParameter(CustomizableMatchRoom? room, RoomFields field) => room is null ? null : field switch
    {
        >= 0 and < RoomFields.RoomState => room.properties?.GetValueOrDefault(field.Key),
        RoomFields.StageName => room.name,
        RoomFields.ScriptName => room.stringKey,
        RoomFields.RoomState or RoomFields.MemberCount or RoomFields.Capacity => (int)ReadNumber(room, field),
        >= RoomFields.JoinType and <= RoomFields.TotalMember => ReadNumber(room, field),
        _ => null,
    };

    /// <summary>A number of any width, without boxing; 0 for what is missing or no number.</summary>
    static double ReadNumber(CustomizableMatchRoom? room, RoomFields field) => room is null ? 0 : field switch
    {
        RoomFields.RoomState => room.state,
        RoomFields.JoinType => room.key1,
        RoomFields.StageLevel => room.key2,
        RoomFields.ScriptId => room.key3,
        RoomFields.StageId => room.key4,
        RoomFields.SearchId => room.key5,
        RoomFields.JoinMode => room.key6,
        RoomFields.MoralRate => room.key7,
        RoomFields.TotalMember => room.key8,
        RoomFields.MemberCount => room.memberCount,
        RoomFields.Capacity => room.capacity,
        _ => GetRoomParameter(
            room, field) is (sbyte or byte or short or ushort or int or uint or long or ulong or float or double) and var n
            ? Convert.ToDouble(n, CultureInfo.InvariantCulture)
            : 0,
    };

    static CustomizableMatchRoom AsRoom(RoomInfo found) => new()
    {
        name = found.name,
        capacity = found.capacity,
        memberCount = found.memberCount,
        state = found.state,
        key1 = found.key1,
        key2 = found.key2,
        key3 = found.key3,
        key4 = found.key4,
        key5 = found.key5,
        key6 = found.key6,
        key7 = found.key7,
        key8 = found.key8,
        stringKey = found.stringKey,
        properties = found.properties,
    };
}

static class RoomFieldKeys
{
    extension(RoomManager.RoomFields roomField)
    {
        public string Key => RoomManager.RoomPropertieFields[roomField];
    }
}
