/*
 * Bodies of the friend actions. Players are named by id in the requests, and the answers to
 * following and listing bring records that go straight into the caches. The one-time code links
 * two pairs: FriendCodeResponse issues it, and FriendSearchRequest sends it back to learn its
 * owner's id.
 */
namespace Velmor.Game.Web;

public sealed class FriendApplicationRequest : ApiRequestData
{
    public string user = "";
}

public sealed class FriendApplicationResponse : ResponseHeader
{
    public FriendUserData friend = new();
    public UserProfileData user = new();
}

public sealed class FriendCancelRequest : ApiRequestData
{
    public string user = "";
}

public sealed class FriendCancelResponse : ResponseHeader
{
    /// <summary>
    /// This value, not the one in the request, decides who is unfollowed in the cache.
    /// </summary>
    public string user = "";
}

public sealed class FriendListupRequest : ApiRequestData
{
    /// <summary>Empty asks for the whole lists.</summary>
    public string last_time = "";
}

public sealed class FriendListupResponse : ResponseHeader
{
    /// <summary>Everybody whom the user follows, friends too.</summary>
    public FriendUserData[] follows = [];

    public FollowerUserData[] followers = [];
}

public sealed class FriendCodeRequest : ApiRequestData;

public sealed class FriendCodeResponse : ResponseHeader
{
    public string code = "";
}

public sealed class FriendSearchRequest : ApiRequestData
{
    public string code = "";
}

public sealed class FriendSearchResponse : ResponseHeader
{
    public string id = "";
}
