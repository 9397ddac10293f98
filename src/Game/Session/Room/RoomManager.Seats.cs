using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Sync;
using Velmor.Game.Web;
using Velmor.Net.Client.Core;

namespace Velmor.Game.Session;

// Who is here now, seat by seat. The room's synchronizer keeps this table the same on all clients.
partial class RoomManager
{
    readonly LastLeaveInfo[] lastLeaveTime = new LastLeaveInfo[PLAYER_NUM];
    UserInfo?[] memberInfos = [];

    /// <summary>A seat has become the host's.</summary>
    public static event Action<UserInfo>? OnChangeHost
    {
        add => Shared.OnChangeHost += value;
        remove => Shared.OnChangeHost -= value;
    }

    /// <summary>By party id, with null for an empty seat. Null outside a room.</summary>
    public static UserInfo?[]? MemberInfos => Instance?.memberInfos;

    public static UserInfo? MyPartyInfo => IsSingleMode ? null : Instance!.GetPartyInfo(MyPartyId);

    public static int MemberCount
    {
        get
        {
            var count = 0;
            foreach (var seat in MemberInfos ?? [])
                if (seat is not null) count++;
            return count;
        }
    }

    /// <summary>All members are inside the running stage.</summary>
    public static bool IsAllReady => MemberInfos is { } seats && Array.TrueForAll(seats, static seat => seat is not { isInGame: false });

    /// <summary>The seat of who has made the room; -1 when he is not here.</summary>
    public static int GetRoomOwnerID() => MemberInfos is { } seats && GetParser().Owner is { } owner
        ? Array.FindLastIndex(seats, seat => seat?.userId == owner.user_id)
        : None;

    /// <summary>The seat is still held for who has just left it.</summary>
    public static bool IsReservationTime(int partyId) =>
        partyId is >= 0 and < PLAYER_NUM
        && Instance?.lastLeaveTime[partyId] is { leaveTime: > LastLeaveInfo.Occupied } left
        && UnixTime.Now - left.leaveTime < UserHistory.HoldSeconds;

    /// <summary>Empties the seat of a member and answers it; -1 when he had none.</summary>
    public static int LeaveMember(UID? member)
    {
        var seat = Seats.Of(member);
        if (seat == None) return None;
        Instance!.lastLeaveTime[seat] = new(MemberInfos![seat]!.userId, UnixTime.Now);
        MemberInfos[seat] = null;
        return seat;
    }

    public void InitializeMember(int count)
    {
        count = Math.Clamp(count, 0, PLAYER_NUM);
        if (memberInfos.Length != count) memberInfos = new UserInfo?[count];
    }

    /// <summary>Seats a member where the host has admitted him, and answers the seat. One who was not admitted is turned out: -1.</summary>
    public int JoinMember(UID member, long userId, bool isHost)
    {
        var seat = userId == 0 ? None : Array.FindLastIndex(GetParser().CurrentMember?.members ?? [], user => user?.user_id == userId);
        if (HasSeat(seat))
        {
            memberInfos[seat] = new()
            {
                quorlId = member,
                status = RoomStatus.Open,
                isHost = isHost,
                partyId = seat,
                userId = userId,
            };
            return seat;
        }
        if (IsHost) Kick(member);
        return None;
    }

    public UserInfo? GetPartyInfo(int partyId) => HasSeat(partyId) ? memberInfos[partyId] : null;

    /// <summary>Takes a seat over from the host's table.</summary>
    public void SetPartyInfo(int partyId, UserInfo? info)
    {
        if (!HasSeat(partyId)) return;
        if (HasLeft(info)) info = null;
        memberInfos[partyId] = info;
        if (info is not null) lastLeaveTime[partyId] = new(info.userId, LastLeaveInfo.Occupied);
    }

    /// <summary>Stores the changed record of a seat, and follows a change of the host.</summary>
    public void UpdateMemberInfo(UserInfo info, bool changeHost)
    {
        if (!HasSeat(info.partyId) || HasLeft(info)) return;
        if (GetPartyInfo(info.partyId) is { } stored && (changeHost || (info.isHost && !stored.isHost)))
        {
            Shared.OnChangeHost.Tell(Current.Log, l => l(info));
            if (IsHost && !StageManager.CheckWorldInfoGetFLG())
            {
                // Without the world of the room's owner there is nothing that this client could host.
                Connection?.GiveUpRoom();
                return;
            }
            SetRoomParameter(RoomFields.HostId, partyId, force: true);
        }
        memberInfos[info.partyId] = info;
        if (GetParser().CurrentMember is { } seats)
            NetworkManager.Database?.User.MatchingHistory.Client.Update([.. seats.members.OfType<UserProperty>()], UnixTime.Now);
    }

    internal static void Kick(UID member) =>
        QuorlNetwork.instance.KickRoomMember(member, static _ => { }, SessionErrors.Reporter(ErrorEventType.KickRoom));

    /// <summary>
    /// What the host has said of a member can arrive after the server has told of his leave, and must not seat him again.
    /// </summary>
    static bool HasLeft(UserInfo? info) =>
        JoinedRoom is not null && info?.quorlId is { } member && !QuorlNetwork.instance.roomMembers.ContainsKey(member);

    bool HasSeat(int seat) => seat >= 0 && seat < memberInfos.Length;

    /// <summary>A taken seat.</summary>
    public sealed class UserInfo
    {
        public UID? quorlId;
        public RoomStatus status;
        public bool isHost;

        /// <summary>The member is inside the running stage.</summary>
        public bool isInGame;

        public int partyId = None;
        public long userId;
    }

    /// <param name="leaveTime">Unix seconds; 0 for a seat that was never left.</param>
    readonly record struct LastLeaveInfo(long userId, long leaveTime)
    {
        public const long Occupied = 1;
    }
}
