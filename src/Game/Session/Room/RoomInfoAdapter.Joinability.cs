using Velmor.Game.Sync;
using Velmor.Game.Web;

namespace Velmor.Game.Session;

// Who may join. The one who searches asks this of the rooms found, and the host asks it again of each newcomer.
partial class RoomInfoAdapter
{
    const StageManager.RoomLockFlags LocksAgainstNewcomers = StageManager.RoomLockFlags.OrvelLock | StageManager.RoomLockFlags.Closing;

    readonly long ownerId;
    readonly List<long> reserveMember;
    readonly List<long> blockList;
    readonly int platformMask;
    readonly RoomManager.JoinType joinType;
    readonly bool admitsNewcomers;

    internal bool IsForFriends => joinType == RoomManager.JoinType.FriendOnly;

    /// <summary>
    /// He is in it already: another game plays with a copy of his saved games. After a lost link it may be the seat that this one had.
    /// </summary>
    internal bool HasThisPlayer => RoomId != RoomManager.GetParser().SearchId
        && Array.Exists(currentMember, static seat => seat is { user_id: not 0, end_time: 0 } && seat.user_id == OwnProfile.UserId);

    /// <param name="myUserId">With 0 neither the state of the stage nor the room's blocks count.</param>
    /// <param name="myBlockList">Whom the user has blocked.</param>
    /// <param name="closedFlag">The user plays with nobody on another platform.</param>
    /// <param name="checkBlock">Whether the blocks of the room's members count.</param>
    public bool IsJoinable(
        long myUserId, PlatformManager.PlatformType? platform, List<long>? myBlockList, bool closedFlag, bool checkBlock) =>
        (myUserId == 0 || IsJoinableStageStatus(myUserId))
        && IsJoinablePlatform(platform, closedFlag)
        && IsBlocking(myUserId, myBlockList, checkBlock);

    /// <summary>Once the boss is met or the room is locked, only those get in who were there before.</summary>
    public bool IsJoinableStageStatus(long userId) =>
        admitsNewcomers || Array.Exists(currentMember, seat => seat is { end_time: not 0 } && seat.user_id == userId);

    public bool IsJoinablePlatform(PlatformManager.PlatformType? platform, bool closedFlag)
    {
        if ((platformMask & (platform?.GetMask() ?? 0)) != 0) return false;
        var isOfOurKind = PlatformType.IsIOS || PlatformType.IsAndroid;
        return closedFlag ? isOfOurKind && ClosedPlatform : isOfOurKind || !ClosedPlatform;
    }

    /// <summary>True when no block stands between the user and the room.</summary>
    public bool IsBlocking(long myUserId, List<long>? myBlockList, bool isCheck)
    {
        var heldSince = UnixTime.Now - UserHistory.HoldSeconds;
        foreach (var seat in currentMember)
        {
            if (seat is not { user_id: not 0 } || (seat.end_time != 0 && seat.end_time <= heldSince)) continue;
            if (myBlockList?.Contains(seat.user_id) == true) return false;
        }
        return myUserId == 0 || !isCheck || !blockList.Contains(myUserId);
    }

    /// <summary>A room for friends takes the invited ones first, and later all friends of its owner.</summary>
    public bool IsAllowFriend(long myUserId, List<long>? myFriendList)
    {
        if (joinType == RoomManager.JoinType.Anyone) return true;
        if (myFriendList is null) return false;
        if (ownerId == myUserId) return true;
        return myFriendList.Contains(ownerId) && (!IsForInvitedOnly(OpenRoomTime, UnixTime.Now) || reserveMember.Contains(myUserId));
    }

    internal static bool IsForInvitedOnly(long openRoomTime, long now) =>
        openRoomTime == 0 || now - openRoomTime < GameConnectionManager.DefaultPublicRoomTime;

    /// <summary>For the signed-in user on this device, blocks of either side included.</summary>
    internal bool Admits(UserProperty me) =>
        IsJoinable(me.user_id, PlatformManager.instance, me.black_list, OwnProfile.IsPlatformClosed, checkBlock: true);

    /// <summary>For the signed-in user on this device, whoever has blocked whom.</summary>
    internal bool AdmitsDespiteBlocks(long myUserId = 0) =>
        IsJoinable(myUserId, PlatformManager.instance, null, OwnProfile.IsPlatformClosed, checkBlock: false);
}
