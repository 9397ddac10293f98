namespace Velmor.Game.Session;

/// <summary>The profile of a member.</summary>
// WAITS: UserProperty (the other fields)
public sealed class UserProperty
{
    /// <summary>0 for an empty seat.</summary>
    public long user_id;

    public string user_name = "";
    public string user_account = "";
    public string platform = "";

    /// <summary>Unix seconds of the member's leave; 0 while in the room.</summary>
    public long end_time;
}
