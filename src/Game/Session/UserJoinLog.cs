namespace Velmor.Game.Session;

/// <summary>One stay of one member. The times are Unix seconds, and equal until the member has left.</summary>
public sealed class UserJoinLog
{
    public long user_id;
    public int platform_id;
    public long join_time;
    public long leave_time;
}
