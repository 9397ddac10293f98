/*
 * Sorts the service's relation records into mutual friends, one-way follows and followers, and
 * answers lookups and screen lists from them. The reload methods replace what is held with a full
 * answer, while Follow and UnFollow apply a single change to the two maps. A record newer than the
 * matching seen time raises a flag, which outlasts reloads until a Viewed method or AlreadyRead
 * lowers it. The seen times must therefore be set before a reload whose flags are to count.
 */
namespace Velmor.Game.Web;

/// <summary>The user's friends, follows and followers, and which of the three lists hold somebody not seen yet.</summary>
public sealed class FriendManager
{
    public const int LIMIT_FOLLOWER = 100;

    readonly Dictionary<string, FriendUserData> friendMap = [];
    readonly Dictionary<string, FriendUserData> followMap = [];

    /// <summary>Oldest first.</summary>
    readonly List<FollowerUserData> followerList = [];

    /// <summary>
    /// Covers friends and follows alike, since Follow and ReloadFriendList feed both kinds into it.
    /// </summary>
    string lastFriendTime = "";
    string lastFollowerTime = "";

    /// <summary>The time of the newest friend that the player has seen.</summary>
    public string NewFriendTime { get; set; } = "";

    public string NewFollowTime { get; set; } = "";

    public string NewFollowerTime { get; set; } = "";

    public bool IsNewFriend { get; private set; }

    public bool IsNewFollow { get; private set; }

    public bool IsNewFollower { get; private set; }

    public bool IsNewData => IsNewFriend || IsNewFollow || IsNewFollower;

    /// <summary>The time of the newest relation of any kind.</summary>
    public string LastAccessTime => ServiceTime.Later(lastFriendTime, lastFollowerTime);

    public FriendUserData? FindFriend(string _userId) => friendMap.GetValueOrDefault(_userId);

    public FriendUserData? FindFollow(string _userId) => followMap.GetValueOrDefault(_userId);

    public FollowerUserData? FindFollower(string _userId) => followerList.Find(user => user.id == _userId);

    /// <summary>A new list, oldest first.</summary>
    public List<FriendUserData> GetFriendList() => Sorted(friendMap);

    /// <inheritdoc cref="GetFriendList"/>
    public List<FriendUserData> GetFollowList() => Sorted(followMap);

    /// <summary>The live list, oldest first.</summary>
    public IReadOnlyList<FollowerUserData> GetFollowerList() => followerList;

    public List<long> GetFriendUserIds() => [.. friendMap.Keys.Select(UserManager.IdNumber)];

    /// <summary>A row for the closest relation to this user; null without any.</summary>
    public FriendUiData? CreateUiData(string _userId)
    {
        // The order of the checks decides: a mutual friend who is also in followerList gets the
        // status Friend.
        if (FindFriend(_userId) is { } friend) return new(friend, FriendUiData.FriendStatus.Friend);
        if (FindFollow(_userId) is { } follow) return new(follow, FriendUiData.FriendStatus.Follow);
        return FindFollower(_userId) is { } follower ? new(follower, FriendUiData.FriendStatus.Follower) : null;
    }

    public void Follow(FriendUserData _response)
    {
        // Any status but 0 counts as mutual. When a follow held with status 0 comes back with 1,
        // its id leaves followMap and enters friendMap, so an id is in one of them at most.
        var isMutual = _response.status != FriendUserData.OneWay;
        (isMutual ? followMap : friendMap).Remove(_response.id);
        (isMutual ? friendMap : followMap)[_response.id] = _response;
        if (!ServiceTime.IsAfter(_response.updated_at, isMutual ? NewFriendTime : NewFollowTime)) return;

        if (isMutual) IsNewFriend = true;
        else IsNewFollow = true;
        lastFriendTime = ServiceTime.Later(lastFriendTime, _response.updated_at);
    }

    public void UnFollow(string userId)
    {
        // The caller need not know which map holds the id. Followers, flags and times stay as they
        // are.
        friendMap.Remove(userId);
        followMap.Remove(userId);
    }

    public void UnFollow(FriendUserData _response) => UnFollow(_response.id);

    public void ReloadFriendList(IEnumerable<FriendUserData> _response)
    {
        friendMap.Clear();
        followMap.Clear();
        lastFriendTime = "";
        foreach (var user in _response)
        {
            Follow(user);
            // Follow returns early for a relation that was seen already, so the newest time is
            // gathered here for those too.
            lastFriendTime = ServiceTime.Later(lastFriendTime, user.updated_at);
        }
    }

    public void ReloadFollowerList(IEnumerable<FollowerUserData> _response)
    {
        followerList.Clear();
        lastFollowerTime = "";
        // AddFollowerUser relies on this ascending order: index 0 is then the oldest, and the last
        // time taken is the newest.
        foreach (var user in _response.OrderBy(user => user.updated_at, StringComparer.Ordinal)) AddFollowerUser(user);
    }

    /// <summary>
    /// Leaves NewFriendTime as it is, so a reload that brings the same newer friend raises the flag
    /// again.
    /// </summary>
    public void FriendViewed() => IsNewFriend = false;

    public void FollowViewed() => IsNewFollow = false;

    public void FollowerViewed() => IsNewFollower = false;

    /// <summary>The player has seen all that is held.</summary>
    public void AlreadyRead()
    {
        NewFriendTime = NewFollowTime = NewFollowerTime = LastAccessTime;
        IsNewFriend = IsNewFollow = IsNewFollower = false;
    }

    static List<FriendUserData> Sorted(Dictionary<string, FriendUserData> map) =>
        [.. map.Values.OrderBy(user => user.updated_at, StringComparer.Ordinal)];

    void AddFollowerUser(FollowerUserData user)
    {
        followerList.RemoveAll(held => held.id == user.id);
        followerList.Add(user);
        // Of 103 different followers in one answer, the three oldest drop out here.
        if (followerList.Count > LIMIT_FOLLOWER) followerList.RemoveAt(0);
        lastFollowerTime = user.updated_at;
        if (ServiceTime.IsAfter(user.updated_at, NewFollowerTime)) IsNewFollower = true;
    }
}
