using System.Security.Cryptography;
using System.Text.Json;
using Velmor.Server.Common;

namespace Velmor.Server.Web;

/// <summary>
/// The records of rooms: their numbers, who is in them and who is invited, and how their stages end. Who gets in is decided
/// by the room's host in the realtime service, not here.
/// </summary>
sealed class Rooms(Database database, Users users)
{
    const int LowestNumber = 100_000;

    /// <summary>The numbers from here on are those of the sample rooms.</summary>
    const int NumberLimit = 900_000;

    /// <summary>Seconds after which a room is forgotten, and its number is free again.</summary>
    const int Lifetime = 2 * 24 * 60 * 60;

    const int LongestLog = 16 * 1024;
    const int WalkoutsUntilPenalty = 3;
    const int PenaltySeconds = 10 * 60;
    const int HighestMoralRate = 100;

    static readonly string[] Settings = ["room_id", "comment_id", "type", "stage_id", "stage_level", "capacity", "reserve_time"];

    /// <summary>How a stage has ended for a member.</summary>
    enum Outcome
    {
        Cleared = 0,
        Defeated = 1,
        WalkedOut = 2,

        /// <summary>The room goes on to another stage.</summary>
        Restarted = 3,
    }

    public object Create(WebCall call)
    {
        if (IsPenalised(call)) throw new WebRefusal(WebCode.RoomUnderPenaltyForCreate);
        database.Execute(
            "UPDATE users SET room = NULL WHERE room IN (SELECT id FROM rooms WHERE abs(?1 - created_at) > ?2)", call.Now, Lifetime);
        database.Execute(
            "DELETE FROM rooms WHERE abs(?1 - created_at) > ?2 OR (owner = ?3 AND NOT is_open)", call.Now, Lifetime, call.User);
        TakeOut(call.User);
        int number;
        do number = RandomNumberGenerator.GetInt32(LowestNumber, NumberLimit);
        while (database.Exists("SELECT 1 FROM rooms WHERE number = ?1", number));
        var id = database.Number(
            "INSERT INTO rooms (number, owner, created_at, settings) VALUES (?1, ?2, ?3, ?4) RETURNING id",
            number, call.User, call.Now, JsonSerializer.Serialize(Settings.ToDictionary(key => key, key => call.Long(key))))!.Value;
        foreach (var guest in call.Ids("reserve_member").Where(users.Exists))
            database.Execute("INSERT INTO invitations VALUES (?1, ?2)", id, guest);
        PutIn(call.User, id);
        return new { id, room_id = number };
    }

    public object Join(WebCall call)
    {
        if (IsPenalised(call)) throw new WebRefusal(WebCode.RoomUnderPenalty);
        var room = Find("SELECT * FROM rooms WHERE number = ?1", call);
        if (!room.IsOpen) throw new WebRefusal(WebCode.RoomNotOpen);
        if (RoomOf(call.User) != room.Id) TakeOut(call.User);
        PutIn(call.User, room.Id);
        return new { };
    }

    /// <summary>Leaving a room that has let everybody go already is no mistake.</summary>
    public object Leave(WebCall call)
    {
        if (RoomOf(call.User) == Find("SELECT * FROM rooms WHERE number = ?1", call).Id) TakeOut(call.User);
        return new { };
    }

    /// <summary>
    /// For the room's owner; once he is gone, for those whom he has left behind. An owner whose link broke a moment ago still counts
    /// as there: then his heir goes, and the record closes when the owner is heard of again.
    /// </summary>
    public object Close(WebCall call)
    {
        var room = Find("SELECT * FROM rooms WHERE id = ?1", call);
        var isMember = RoomOf(call.User) == room.Id;
        if (room.Owner != call.User && !isMember) throw new WebRefusal(WebCode.RoomNotJoined);
        if (room.Owner == call.User || RoomOf(room.Owner) != room.Id || !users.IsOnline(room.Owner, call.Now))
            database.Execute("UPDATE users SET room = NULL WHERE room = ?1", room.Id);
        else TakeOut(call.User);
        CloseIfEmpty(room.Id);
        return new { };
    }

    /// <summary>Changes nothing but the caller's own record, once for each stage that he has begun.</summary>
    public object Result(WebCall call)
    {
        var outcome = (Outcome)call.Int("status");
        if (outcome == Outcome.Restarted) database.Execute("UPDATE users SET owes_result = room IS NOT NULL WHERE id = ?1", call.User);
        else if (database.Execute("UPDATE users SET owes_result = 0 WHERE id = ?1 AND owes_result", call.User) > 0) Count(call, outcome);
        if (call.Data.TryGetProperty("logs", out var logs) && logs.GetRawText() is { Length: <= LongestLog } log)
            database.Execute("UPDATE rooms SET log = ?2 WHERE id = (SELECT max(id) FROM rooms WHERE owner = ?1)", call.User, log);
        return new { user = users.Profile(call.User, call.Now) };
    }

    /// <summary>One that would last longer than it was given for comes from a clock that has been set right since.</summary>
    public static bool IsPenalty(long end, long now) => now < end && end <= now + PenaltySeconds;

    /// <summary>Takes a user out of whichever room he is in.</summary>
    public void TakeOut(long user)
    {
        if (RoomOf(user) is not { } room) return;
        database.Execute("UPDATE users SET room = NULL WHERE id = ?1", user);
        CloseIfEmpty(room);
    }

    void Count(WebCall call, Outcome outcome)
    {
        if (outcome is Outcome.Cleared or Outcome.Defeated)
        {
            database.Execute(
                "UPDATE users SET multi_count = multi_count + 1, moral_rate = min(moral_rate + 1, ?2), walkouts = 0 WHERE id = ?1",
                call.User, HighestMoralRate);
        }
        else if (outcome == Outcome.WalkedOut && LeavesOthers(call.User))
        {
            database.Execute("UPDATE users SET moral_rate = max(moral_rate - 1, 0), walkouts = walkouts + 1 WHERE id = ?1", call.User);
            database.Execute(
                "UPDATE users SET penalty_until = ?2, walkouts = 0 WHERE id = ?1 AND walkouts >= ?3",
                call.User, call.Now + PenaltySeconds, WalkoutsUntilPenalty);
        }
    }

    bool LeavesOthers(long user) =>
        database.Exists("SELECT 1 FROM users WHERE id <> ?1 AND room = (SELECT room FROM users WHERE id = ?1)", user);

    void PutIn(long user, long room) => database.Execute("UPDATE users SET room = ?2, owes_result = 1 WHERE id = ?1", user, room);

    void CloseIfEmpty(long room) =>
        database.Execute("UPDATE rooms SET is_open = 0 WHERE id = ?1 AND NOT EXISTS (SELECT 1 FROM users WHERE room = ?1)", room);

    long? RoomOf(long user) => database.Number("SELECT room FROM users WHERE id = ?1", user);

    bool IsPenalised(WebCall call) =>
        database.Number("SELECT penalty_until FROM users WHERE id = ?1", call.User) is { } end && IsPenalty(end, call.Now);

    Room Find(string query, WebCall call) =>
        database.First(row => new Room(row.Long("id"), row.Long("owner"), row.Int("is_open") != 0), query, call.Long("room_id"))
        ?? throw new WebRefusal(WebCode.RoomNotFound);

    sealed record Room(long Id, long Owner, bool IsOpen);
}
