using System.Text.Json.Serialization;
using Velmor.Game.Web;
using Velmor.Net.Services;

namespace Velmor.Game.Session;

/// <summary>The profile of a member, as the member's own client tells it.</summary>
public sealed class UserProperty : IJsonOnDeserialized
{
    /// <summary>The entry of a member's properties that holds the profile.</summary>
    internal const string MemberKey = "user_info";

    /// <summary>0 for an empty seat.</summary>
    public long user_id;

    public string user_name = "";

    /// <summary>The name of the caravan member who is played.</summary>
    public string player_name = "";

    public string user_account = "";

    /// <summary>The tag from which the platform is decoded.</summary>
    public string platform = "";

    public int comment_id;
    public int year;
    public int imitation_id;
    public int rom_id;
    public int tex_id;
    public int attack;
    public int magic;
    public int defense;
    public int multi_count;
    public int moral_rate;

    /// <summary>A <see cref="MatchingManager.MatchMode"/>.</summary>
    public int match_type;

    /// <summary>Unix seconds of the member's leave; 0 while in the room.</summary>
    public long end_time;

    /// <summary>1 for who plays with nobody on another platform.</summary>
    public int closed_flag;

    /// <summary>The users whom this one has blocked.</summary>
    public List<long> black_list = [];

    /// <summary>This is the signed-in user's own profile.</summary>
    internal bool IsMine => UserManager.IdFormat(user_id) == NetworkManager.UserId;

    /// <summary>Null when the properties of a member hold no profile that can be read.</summary>
    public static UserProperty? OfMember(IReadOnlyDictionary<string, object?>? properties) =>
        RoomJson.Read<UserProperty>(properties?.GetValueOrDefault(MemberKey));

    internal PlatformManager.PlatformType DecodePlatform() => new(user_id, platform);

    void IJsonOnDeserialized.OnDeserialized()
    {
        user_name = WrittenName.Clean(user_name);
        player_name = WrittenName.Clean(player_name);
        user_account = WrittenName.Clean(user_account);
        platform ??= "";
        black_list ??= [];
    }
}
