using Velmor.Engine;
using Velmor.Game.Web;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Session;

// The host decides who gets in and where he sits, and writes it into the room.
partial class RoomManager
{
    // A room holds 64 KB. These are far more than players of this game bring with them.
    const int MostProfileLetters = 4096;
    const int MostBlocks = 500;

    /// <summary>Gives a newcomer a seat and answers his user id; null when he is refused.</summary>
    public static string? AddMember(IReadOnlyDictionary<string, object?>? memberProperties) =>
        UserProperty.OfMember(memberProperties) is { user_id: not 0 } user && IsWelcome(user) && UpdateMember(user, isJoined: true)
            ? UserManager.IdFormat(user.user_id)
            : null;

    /// <summary>The room is for this player's friends, and the newcomer is none as far as the lists tell.</summary>
    public static bool LacksFriendship(IReadOnlyDictionary<string, object?>? memberProperties) =>
        UserProperty.OfMember(memberProperties) is { } user && LacksFriendship(user);

    /// <summary>Notes that a member has left his seat.</summary>
    public static void SubMember(IReadOnlyDictionary<string, object?>? memberProperties)
    {
        if (UserProperty.OfMember(memberProperties) is { } user) UpdateMember(user, isJoined: false);
    }

    /// <summary>Writes an arrival or a leave into the room. False when there is no room, or no seat for the newcomer.</summary>
    public static bool UpdateMember(UserProperty user, bool isJoined)
    {
        if (JoinedRoom is not { } room) return false;
        var parser = GetParser();
        var seats = RoomJson.Read<UserHistory>(GetRoomParameter(room, RoomFields.CurrentMember));
        if (seats is null || parser.RoomLogs is not { } log) return false;

        var now = UnixTime.Now;
        var reserved = parser.ReserveUsers ?? [];
        var isForFriends = parser.RoomType == JoinType.FriendOnly;
        var keepsSeats = isForFriends ? RoomInfoAdapter.IsForInvitedOnly(parser.OpenRoomTime, now) : !isJoined;
        var keptSeats = keepsSeats ? reserved.Count : 0;
        if (isJoined)
        {
            var isExpected = reserved.Contains(user.user_id) || parser.Owner?.user_id == user.user_id;
            // The count of members has the newcomer in it already.
            if (keepsSeats && !isExpected && keptSeats + room.memberCount - 1 >= room.capacity) return false;
            if (!TrySeat(room, seats, user, now)) return false;
            log.NoteJoin(user, now);
            Put(room, RoomFields.BlockList, RoomJson.WriteIds((parser.BlockList ?? []).Union(user.black_list).Take(MostBlocks)));
        }
        else
        {
            if (Array.Find(seats.members, seat => seat?.user_id == user.user_id) is { end_time: 0 } left) left.end_time = now;
            log.NoteLeave(user.user_id, now);
        }

        if (IsHost) Put(room, RoomFields.HostId, MyPartyId);
        Put(room, RoomFields.CurrentMember, JsonRecords.Write(seats));
        Put(room, RoomFields.RoomLogs, JsonRecords.Write(log));
        room.key8 = keptSeats + room.memberCount;
        Send(room, new() { key8 = room.key8 });
        return true;
    }

    static bool IsWelcome(UserProperty user)
    {
        if (JoinedRoom is not { } room) return false;
        // An invitation counts for more than anybody's block.
        var isInvited = user.match_type == (int)MatchingManager.MatchMode.FriendMatch;
        var blocked = isInvited ? null : user.black_list;
        if (!new RoomInfoAdapter(room).IsJoinable(user.user_id, user.DecodePlatform(), blocked, user.closed_flag != 0, !isInvited))
            return false;
        return !LacksFriendship(user);
    }

    static bool LacksFriendship(UserProperty user) => GetParser() is { Owner.IsMine: true, RoomType: JoinType.FriendOnly }
        && NetworkManager.Database?.Friend.GetFriendUserIds().Contains(user.user_id) != true;

    static bool TrySeat(CustomizableMatchRoom room, UserHistory seats, UserProperty user, long now)
    {
        if (Array.Exists(MemberInfos ?? [], present => present?.userId == user.user_id)) return false;
        var seat = seats.ChooseSeat(user.user_id, room.capacity, now);
        if (seat == None || JsonRecords.Write(user).Length > MostProfileLetters) return false;
        user.end_time = 0;
        seats.members[seat] = user;
        return true;
    }
}
