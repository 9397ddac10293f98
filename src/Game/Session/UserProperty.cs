namespace Velmor.Game.Session;

/// <summary>The profile of a member, as the member's own client tells it.</summary>
public sealed class UserProperty
{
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
}
