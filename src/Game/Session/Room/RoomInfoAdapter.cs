using Velmor.Game.Web;
using Velmor.Net.Client.Rooms;
using static Velmor.Game.Session.RoomManager;

namespace Velmor.Game.Session;

/// <summary>One room at one moment, as lists show it and as it is judged for a join. Profile values are those of its owner.</summary>
public sealed partial class RoomInfoAdapter
{
    readonly UserInfoAdapter ownerProfile;
    readonly UserProperty?[] currentMember;
    readonly int hostId;

    public RoomInfoAdapter(RoomInfo record, Atribute attribute) : this(GetParser(record))
    {
        QuorlRoom = record;
        RoomType = attribute;
        CommentId = GetParser(record).CommentId;
    }

    /// <summary>The view of the joined room; of the given one, when none is joined.</summary>
    public RoomInfoAdapter(CustomizableMatchRoom room) : this(room, LastRoom)
    {
    }

    RoomInfoAdapter(CustomizableMatchRoom room, CustomizableMatchRoom? lastRoom) : this(PointAt(room)) => LastRoom = lastRoom;

    RoomInfoAdapter(IRoomParse room)
    {
        var owner = room.Owner ?? new();
        ownerId = owner.user_id;
        ownerProfile = new(owner);
        currentMember = room.CurrentMember?.members ?? [];
        hostId = room.HostId;
        reserveMember = room.ReserveUsers ?? [];
        blockList = room.BlockList ?? [];
        platformMask = room.PlatFormMask;
        joinType = room.RoomType;
        admitsNewcomers = (int)room.StartBossBattleTime == 0 && (room.LockFlag & (int)LocksAgainstNewcomers) == 0;
        ClosedPlatform = room.ClosedPlatform;
        RoomId = room.SearchId;
        TotalMember = room.TotalMember;
        RoomLogs = room.RoomLogs;
    }

    /// <summary>Why a room is listed.</summary>
    public enum Atribute
    {
        Follow,
        Friend,
        Invite,
        Other,
    }

    /// <summary>What the search has found; null for the joined room.</summary>
    public RoomInfo? QuorlRoom { get; }

    public Atribute RoomType { get; } = Atribute.Other;

    /// <summary>The number by which players find the room.</summary>
    public int RoomId { get; }

    /// <summary>The comment of the room, not that of its owner.</summary>
    public int CommentId { get; }

    public bool ClosedPlatform { get; }

    public int TotalMember { get; }

    public RoomLog? RoomLogs { get; }

    public string UserId => ownerProfile.UserId;

    public string PlayerName => ownerProfile.PlayerName;

    public string AccountName => ownerProfile.AccountName;

    public string CharacterName => ownerProfile.CharacterName;

    public IPlatformType PlatformType => ownerProfile.PlatformType;

    public int Year => ownerProfile.Year;

    public int MultiCount => ownerProfile.MultiCount;

    public int ImitationId => ownerProfile.ImitationId;

    public int RomId => ownerProfile.RomId;

    public int TexId => ownerProfile.TexId;

    public int Attack => ownerProfile.Attack;

    public int Magic => ownerProfile.Magic;

    public int Defense => ownerProfile.Defense;

    public string StageName => Parser.StageName;

    public bool IsStarted => Parser.IsStarted;

    public int StageId => Parser.StageId;

    public int StageLevel => Parser.StageLevel;

    public int MoralRate => Parser.MoralRate;

    public long OpenRoomTime => Parser.OpenRoomTime;

    public int MemberCount => Parser.MemberCount;

    public int MaxMember => Parser.Capacity;

    /// <summary>Who is there, with the host first.</summary>
    public List<FriendUiData> MemberInfos => field ??=
    [
        .. currentMember.Index()
            .Where(static seat => seat.Item is { user_id: not 0, end_time: 0 })
            .OrderBy(seat => seat.Index != hostId)
            .Select(static seat => MakeRow(seat.Item!)),
    ];

    /// <summary>What the owner is to this player, also when he has left his room.</summary>
    public FriendUiData.FriendStatus OwnerStatus =>
        (MemberInfos.Find(member => member.UserId == UserId) ?? NetworkManager.Database?.Friend.CreateUiData(UserId))?.Status
        ?? FriendUiData.FriendStatus.None;

    internal GameEdition Edition => GameEdition.Of(QuorlRoom);

    IRoomParse Parser => GetParser(QuorlRoom);

    /// <summary>The views of those rooms that have a stage, and whose records can be read.</summary>
    internal static IEnumerable<RoomInfoAdapter> Of(IEnumerable<RoomInfo> found, Atribute attribute) =>
        found.Where(IsSound).Select(record => new RoomInfoAdapter(record, attribute));

    static bool IsSound(RoomInfo record)
    {
        var room = GetParser(record);
        return room is { StageId: not 0, Owner: not null, CurrentMember: not null }
            && IsReadOrAbsent(room.ReserveUsers, RoomFields.ReserveUsers)
            && IsReadOrAbsent(room.BlockList, RoomFields.BlockList)
            && IsReadOrAbsent(room.RoomLogs, RoomFields.RoomLogs);

        bool IsReadOrAbsent(object? read, RoomFields field) => read is not null || GetRoomParameter(record, field) is null or "";
    }

    static IRoomParse PointAt(CustomizableMatchRoom room)
    {
        LastRoom = room;
        return GetParser();
    }

    static FriendUiData MakeRow(UserProperty member)
    {
        var id = UserManager.IdFormat(member.user_id);
        var row = NetworkManager.Database?.Friend.CreateUiData(id)
            ?? new UpdatableFriendUiData(new FriendUserData { id = id }, FriendUiData.FriendStatus.None);
        row.UpdateUserFromProperty(member);
        return row;
    }
}
