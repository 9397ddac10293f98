namespace Velmor.Game.Web;

public sealed class UserProfileRequest : ApiRequestData
{
    public string[] ids = [];
}

public sealed class UserProfileResponse : ResponseHeader
{
    public UserProfileData[] user_list = [];
}

public sealed class UserSetRequest : ApiRequestData
{
    public const int UnchangedComment = -1;

    /// <summary>Empty leaves the user's name as it is.</summary>
    public string name = "";

    public string chara_name = "";

    /// <summary>One bit, counted by <see cref="UserManager.GameStatus"/>.</summary>
    public int game_status;

    /// <summary>The low byte of a profile's attribute; 0 leaves it as it is.</summary>
    public int net_status;

    public int comment_id = UnchangedComment;
    public int imitation_id;
    public int rom_id;
    public int tex_id;
    public int attack;
    public int magic;
    public int defense;
    public int year;
}

public class UserSetResponse : ResponseHeader
{
    public UserProfileData? user;
}

// No action takes the two pairs below.
public sealed class UserGetRequest : ApiRequestData;

public sealed class UserGetResponse : ResponseHeader
{
    public string user_id = "";
    public string name = "";
    public int platform_id;
    public int attribute;
    public string last_login_date = "";
}

public sealed class UserSearchRequest : ApiRequestData
{
    public int page;
    public int limit = 100;
}

public sealed class UserSearchResponse : ResponseHeader
{
    public UserProfileData[] user_list = [];
    public int count;
}
