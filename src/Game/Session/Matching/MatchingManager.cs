/*
 * Holds the settings of a room and turns them into a search condition for quick matches, the
 * record of a new room, or the message about it for the web service. CreateRoomInfo lets
 * DescribeStage settle StageId, stage level and stage index, which CopyToWebMessage and the record
 * then share. RoomSearchCondition uses StageId for another purpose, so searching and then creating
 * with one instance needs StageId set anew in between. Stage data and mana come from the game core
 * through raw pointers, which can be null.
 */
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Search;
using static Velmor.Game.Session.RoomManager;

namespace Velmor.Game.Session;

/// <summary>Describes the room that a host wants to make, or the rooms that a quick match looks for.</summary>
public sealed class MatchingManager
{
    const int FewestSeats = 2;
    const int FinalStageScript = 5;
    const int LevelShift = 4;
    const int LevelMask = 3;

    /// <summary>The stages by the numbers of the developers' menu.</summary>
    static readonly IReadOnlyDictionary<int, int> StageDatas = new Dictionary<int, int>
    {
        [1] = 27, [2] = 30, [3] = 14, [9] = 28, [10] = 26, [11] = 24, [12] = 16, [13] = 32,
        [14] = 15, [17] = 31, [18] = 3, [21] = 23, [22] = 25, [24] = 2, [28] = 29,
    };

    HashSet<long> m_reserveUsers = [];
    List<double> m_stageFilters = [];
    int m_stageLevel;
    int m_stageIndex;

    /// <summary>
    /// StartedRoom means join mode Manual, WaitingRoom any other mode, and AllRoom adds no clause.
    /// </summary>
    public enum MatchType
    {
        WaitingRoom,
        StartedRoom,
        AllRoom,
    }

    /// <summary>How a member has come into a room.</summary>
    public enum MatchMode
    {
        /// <summary>
        /// CreateUserInfo writes these values into the member's record as numbers, 0 to 2 in this
        /// order, so moving one changes what a record says.
        /// </summary>
        QuickMatch,
        ListupMatch,

        /// <summary>By an invitation, or by making the room.</summary>
        FriendMatch,
    }

    public JoinType JoinType { get; set; }

    /// <summary>After <see cref="RoomSearchCondition"/> it is the number of stage filters.</summary>
    public int StageId { get; set; }

    /// <summary>
    /// A value below two is raised to two, with no upper bound here: 1 becomes 2 and 9 stays 9. The
    /// initial value goes straight to the backing field, past the setter.
    /// </summary>
    public int Capacity
    {
        get;
        set => field = Math.Max(value, FewestSeats);
    } = PLAYER_NUM;

    /// <summary>Minutes of battle after which a room for friends opens to all; 0 for never.</summary>
    public int ReserveTime { get; set; }

    public int CommentId { get; set; }

    public bool EasyCreation { get; set; }

    public static unsafe int GetMana() => GameProxy.gameWork is null ? 0 : GameProxy.gameWork->m_mana;

    public bool AddReserveUser(long userId) => m_reserveUsers.Add(userId);

    public bool RemoveReserveUser(long userId) => m_reserveUsers.Remove(userId);

    public void SetReserveUsers(IEnumerable<long> others) => m_reserveUsers = [.. others];

    public void SetReserveUsers(IEnumerable<string> others)
    {
        // The old set is dropped first and filled id by id: a text that isn't a number throws, and
        // the ids before it stay in the set.
        m_reserveUsers = [];
        foreach (var id in others) m_reserveUsers.Add(long.Parse(id, CultureInfo.InvariantCulture));
    }

    public void SetRoomFilters(List<int> stages) => m_stageFilters = stages.ConvertAll(static stage => (double)stage);

    /// <summary>Rooms with a free seat. The caller may add clauses before building it.</summary>
    public ConditionBuilder RoomSearchCondition(MatchType type, int moralRateMin, int moralRateMax)
    {
        // And changes the builder itself, which is why the results of the calls below can be
        // dropped.
        var condition = RoomSearch.WithFreeSeat();
        if (m_stageFilters.Count > 0) condition.And(RoomFields.StageId).InCollection(m_stageFilters);
        // QuickMatchingSequencer.Search reads this count: below 1 tells it that no stage filter is
        // in the condition.
        StageId = m_stageFilters.Count;

        // Equal bounds need only one clause. With 40 and 60 both ends are included; a minimum
        // above the maximum matches nothing.
        if (moralRateMin == moralRateMax) condition.And(RoomFields.MoralRate).EqualTo((double)moralRateMin);
        else
        {
            condition.And(RoomFields.MoralRate).GreaterThanEquals((double)moralRateMin);
            condition.And(RoomFields.MoralRate).LessThanEquals((double)moralRateMax);
        }
        return type switch
        {
            MatchType.StartedRoom => condition.And(RoomFields.JoinMode).EqualTo((double)JoinMode.Manual),
            MatchType.WaitingRoom => condition.And(RoomFields.JoinMode).NotEqualTo((double)JoinMode.Manual),
            _ => condition,
        };
    }

    /// <summary>Comes after <see cref="CreateRoomInfo"/>, which settles stage and level.</summary>
    public void CopyToWebMessage(ref RoomCreateRequest message)
    {
        message.capacity = Capacity;
        message.reserve_time = ReserveTime;
        message.stage_id = StageId;
        message.stage_level = m_stageLevel;
        message.type = (int)JoinType;
        message.comment_id = CommentId;
        message.reserve_member = [.. m_reserveUsers.Select(UserManager.IdFormat)];
    }

    /// <summary>The record of the new room.</summary>
    /// <exception cref="ArgumentException">There is no such stage.</exception>
    public RoomProperties CreateRoomInfo()
    {
        // Goes first because it sets StageId, m_stageLevel and m_stageIndex, which the lines below
        // read.
        var room = DescribeStage();
        var owner = OwnProfile.Make();
        // One reading of the clock serves the log's open time, close time and first entry, so they
        // agree.
        var now = UnixTime.Now;
        room.key1 = (double)JoinType;
        room.key2 = Math.Min(TopLevel, m_stageLevel);
        room.key5 = 0;
        room.key6 = (double)JoinMode.Auto;
        room.key7 = owner.moral_rate;
        // Takes the reserved users plus one when that exceeds the capacity: capacity 4 with 5
        // reserved gives 6, while room.capacity remains 4.
        room.key8 = Math.Max(Capacity, m_reserveUsers.Count + 1);
        room.capacity = Capacity;
        room.isJoinable = false;
        room.properties = new()
        {
            [RoomFields.RoomOwner.Key] = JsonRecords.Write(owner),
            [RoomFields.ReserveTime.Key] = ReserveTime,
            [RoomFields.StartBossBattleTime.Key] = 0f,
            [RoomFields.StartBattleTime.Key] = 0f,
            [RoomFields.OpenRoomTime.Key] = 0L,
            [RoomFields.ReserveUsers.Key] = RoomJson.WriteIds(m_reserveUsers),
            [RoomFields.BlockList.Key] = RoomJson.WriteIds(owner.black_list),
            [RoomFields.PlatformMask.Key] = PlatformManager.Mask,
            [RoomFields.ClosedPlatform.Key] = owner.closed_flag,
            [RoomFields.CurrentMember.Key] = JsonRecords.Write(UserHistory.OwnedBy(owner)),
            [RoomFields.RoomId.Key] = 0L,
            [RoomFields.CommentId.Key] = CommentId,
            [RoomFields.StageIndex.Key] = m_stageIndex,
            [RoomFields.RoomLogs.Key] = JsonRecords.Write(
                new RoomLog { open_time = now, close_time = now, users = [UserJoinLog.Begin(owner, now)] }),
            [RoomFields.EasyCreation.Key] = EasyCreation ? 1 : 0,
            [RoomFields.OwnerMana.Key] = GetMana(),
            [RoomFields.Edition.Key] = GameEdition.Own.ToString(),
        };
        return room;
    }

    /// <summary>This player's record as a member.</summary>
    public RoomMemberProperties CreateUserInfo(MatchMode matchType)
    {
        var profile = OwnProfile.Make();
        profile.match_type = (int)matchType;
        return new() { properties = new() { [UserProperty.MemberKey] = JsonRecords.Write(profile) } };
    }

    /// <summary>The dungeon level at which this player has a stage; -1 where the core knows none.</summary>
    internal static unsafe int GetStageLevel(int stage)
    {
        var info = QuendPluginIF.Orvel_GetStageInfo(-1, stage);
        // The shift is done before the mask, so bits 4 and 5 remain, a value from 0 to 3: 0x65
        // shifts to 6, and 6 & 3 is 2.
        return info is null ? -1 : info->m_attribute >> LevelShift & LevelMask;
    }

    /// <exception cref="ArgumentException">There is no such stage.</exception>
    internal void CheckStage() => QuendPluginIF.Orvel_GetStageName(DebugStage ?? StageId);

    int? DebugStage => StageManager.DebugFlag && StageDatas.TryGetValue(StageId, out var stage) ? stage : null;

    unsafe RoomProperties DescribeStage()
    {
        // Compared before the next line may replace StageId, so it is the caller's number that
        // counts.
        var script = StageId == FinalStage ? FinalStageScript : 0;
        // In debug mode the number is mapped in place. Set StageId anew before another call: 3 has
        // become 14, and a second pass would make it 15.
        StageId = DebugStage ?? StageId;
        var room = new RoomProperties
        {
            stringKey = $"{QuendPluginIF.Orvel_GetStageName(StageId)}_{script}",
            key3 = StageId * ScriptsPerStage + script,
            key4 = StageId,
        };
        var info = QuendPluginIF.Orvel_GetStageInfo(-1, StageId);
        if (info is null) return room;
        m_stageIndex = info->m_stageId;
        m_stageLevel = GetStageLevel(StageId);
        room.name = OrvelEngine.Instance?.GetName(OrvelEngine.NameType.PlaceName, m_stageIndex);
        return room;
    }
}
