using System.Text.Json.Serialization;

namespace Velmor.Game.Session;

/// <summary>Who sits, or sat last, in each seat of a room.</summary>
public sealed class UserHistory : IJsonOnDeserialized
{
    /// <summary>For this many seconds the seat of somebody who has left is kept for a return.</summary>
    internal const long HoldSeconds = GameConnectionManager.DefaultReconnectTime;

    /// <summary>By party id. An empty seat has no profile, or one with the user id 0.</summary>
    public UserProperty?[] members = [];

    /// <summary>The members who have not left, in the order of their seats.</summary>
    internal IEnumerable<UserProperty> Present => members.OfType<UserProperty>().Where(static m => m is { user_id: not 0, end_time: 0 });

    internal static UserHistory OwnedBy(UserProperty owner) => new() { members = [owner, new(), new(), new()] };

    /// <summary>
    /// The user's own former seat; else the one that was left longest ago, unless an empty one lies before it. -1 without any.
    /// </summary>
    internal int ChooseSeat(long userId, int capacity, long now)
    {
        var seat = -1;
        var earliestLeave = long.MaxValue;
        for (var i = Math.Min(capacity, members.Length) - 1; i >= 0; i--)
        {
            if (members[i] is not { user_id: not 0 } member) seat = i;
            else if (member.user_id == userId) return i;
            else if (member.end_time != 0 && member.end_time < earliestLeave && now - member.end_time > HoldSeconds)
                (seat, earliestLeave) = (i, member.end_time);
        }
        return seat;
    }

    void IJsonOnDeserialized.OnDeserialized() => members ??= [];
}
