/*
 * Plain records of the service's answers on relations, which FriendManager and BlockManager store
 * by id and order by updated_at.
 */
namespace Velmor.Game.Web;

/// <summary>Somebody whom the user follows.</summary>
public sealed class FriendUserData
{
    /// <summary>
    /// FriendManager files this value under follows and any other under friends.
    /// </summary>
    public const int OneWay = 0;
    public const int Mutual = 1;

    public string id = "";
    public int status;
    public string updated_at = "";
    public long room_id;
    public string invitated_at = "";
    public string created_at = "";
}

/// <summary>Somebody who follows the user.</summary>
public sealed class FollowerUserData
{
    public string id = "";
    public int status;
    public string updated_at = "";
}

public sealed class BlockUserData
{
    public string id = "";
    public string updated_at = "";
}
