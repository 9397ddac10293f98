namespace Velmor.Game.Session;

/// <summary>Who was in a room, and when. The times are Unix seconds.</summary>
public sealed class RoomLog
{
    public long id;
    public long open_time;
    public long close_time;
    public List<UserJoinLog> users = [];

    public bool HasUserId(long userId) => users.Exists(user => user.user_id == userId);
}
