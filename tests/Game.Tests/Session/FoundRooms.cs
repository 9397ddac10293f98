/*
 * Builds rooms and players as a search would return them, for tests of how found rooms are shown
 * and filtered by time. Ages are counted back from the fixed Now, and StoppedTime gives the same
 * moment to the code under test.
 */
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Web;
using Velmor.Net.Client.Rooms;

namespace Velmor.Game.Tests.Session;

/// <summary>Made-up answers of a search, at a moment that stands still.</summary>
static class FoundRooms
{
    public const long Now = 1_800_000_000;
    public const long OwnerId = 1;

    public static TimeProvider Time => new StoppedTime();

    /// <summary>
    /// Without leftAgo the end_time is 0; with 30 it is Now - 30.
    /// </summary>
    public static UserProperty User(long id, long leftAgo = -1) => new()
    {
        user_id = id,
        platform = PlatformManager.GetHash(UserManager.IdFormat(id)),
        end_time = leftAgo < 0 ? 0 : Now - leftAgo,
    };

    /// <summary>
    /// Entries from the caller win, because TryAdd fills in just the missing ones. The owner is
    /// counted too, so two guests make a memberCount of 3, even if one has an end_time.
    /// </summary>
    public static RoomInfo Room(
        Dictionary<string, object?>? entries = null, UserProperty[]? guests = null, int joinType = 0, int level = 0, int stage = 23,
        int moral = 0)
    {
        var properties = entries ?? [];
        properties.TryAdd("room_owner", JsonRecords.Write(User(OwnerId)));
        properties.TryAdd("current_member", JsonRecords.Write(new UserHistory { members = [User(OwnerId), .. guests ?? []] }));
        return new()
        {
            key1 = joinType, key2 = level, key4 = stage, key7 = moral, memberCount = 1 + (guests?.Length ?? 0), properties = properties,
        };
    }

    public static RoomInfoAdapter View(this RoomInfo room) => new(room, RoomInfoAdapter.Atribute.Other);

    sealed class StoppedTime : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeSeconds(Now);
    }
}
