using System.Text.Json.Serialization;

namespace Velmor.Game.Session;

/// <summary>Who was in a room, and when. The times are Unix seconds.</summary>
public sealed class RoomLog : IJsonOnDeserialized
{
    /// <summary>The id of the room at the web service.</summary>
    public long id;

    public long open_time;
    public long close_time;
    public List<UserJoinLog> users = [];

    public bool HasUserId(long userId) => Find(userId) is not null;

    /// <summary>A member who comes back keeps the time of the first arrival.</summary>
    internal void NoteJoin(UserProperty user, long now)
    {
        var stay = UserJoinLog.Begin(user, now);
        if (Find(user.user_id) is { } former)
        {
            stay.join_time = former.join_time;
            users.Remove(former);
        }
        users.Add(stay);
    }

    internal void NoteLeave(long userId, long now)
    {
        if (Find(userId) is { } stay && stay.leave_time == stay.join_time) stay.leave_time = now;
    }

    /// <summary>Begins anew with those who are still there.</summary>
    internal void Reopen(UserHistory seats, long now)
    {
        open_time = close_time = now;
        users = [.. seats.Present.Select(member => Find(member.user_id)).OfType<UserJoinLog>()];
        foreach (var stay in users) stay.join_time = stay.leave_time = now;
    }

    void IJsonOnDeserialized.OnDeserialized() => users = [.. users?.OfType<UserJoinLog>() ?? []];

    UserJoinLog? Find(long userId) => users.Find(stay => stay.user_id == userId);
}
