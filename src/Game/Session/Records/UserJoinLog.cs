namespace Velmor.Game.Session;

/// <summary>One stay of one member. The times are Unix seconds, and equal until the member has left.</summary>
public sealed class UserJoinLog
{
    public long user_id;
    public int platform_id;
    public long join_time;
    public long leave_time;

    internal static UserJoinLog Begin(UserProperty user, long now) =>
        new() { user_id = user.user_id, platform_id = (int)user.DecodePlatform().Platform, join_time = now, leave_time = now };
}
