using Velmor.Net.Services;
using Velmor.Server.Common;
using static Velmor.Server.Web.WebCall;

namespace Velmor.Server.Web;

/// <summary>Profiles: everybody reads them, and each user writes his own.</summary>
sealed class Users(Database database, ServiceKeys keys)
{
    /// <summary>Seconds of silence after which a user counts as offline. A game reports every 180, and one report may be lost.</summary>
    const int Silence = 400;

    /// <summary>Stands for the time at which somebody was last heard of whom nobody will ever hear.</summary>
    public const long Always = long.MaxValue;

    const int UnchangedComment = -1;

    // The low byte of a profile's attribute; the second one holds the status in the game.
    const int Offline = 1;
    const int Online = 2;
    const int CrossPlayOff = 4;

    public bool Exists(long user) => database.Exists("SELECT 1 FROM users WHERE id = ?1", user);

    public bool IsOnline(long user, long now) =>
        database.Number("SELECT seen_at FROM users WHERE id = ?1", user) is { } seenAt && IsRecent(seenAt, now);

    /// <summary>The user whom a request names, who must be another than the caller.</summary>
    public long Other(WebCall call)
    {
        var other = call.Id("user");
        if (other == call.User) throw new WebRefusal(WebCode.InvalidValue);
        return Exists(other) ? other : throw new WebRefusal(WebCode.UserNotFound);
    }

    public object? Profile(long user, long now) => database.First(
        row => Profile(row, now),
        "SELECT users.*, rooms.number FROM users LEFT JOIN rooms ON rooms.id = users.room WHERE users.id = ?1",
        user);

    public object Profiles(WebCall call) =>
        new { user_list = call.Ids("ids").Select(id => Profile(id, call.Now)).OfType<object>().ToList() };

    public object Set(WebCall call)
    {
        var (comment, network) = (call.Int("comment_id", UnchangedComment), call.Int("net_status"));
        database.Execute(
            """
            UPDATE users SET
                name = coalesce(nullif(?2, ''), name), character_name = ?3, game_status = coalesce(nullif(?4, 0), game_status),
                shuns_cross_play = coalesce(?5, shuns_cross_play), comment_id = coalesce(?6, comment_id),
                imitation_id = ?7, rom_id = ?8, tex_id = ?9, attack = ?10, magic = ?11, defense = ?12, year = ?13
            WHERE id = ?1
            """,
            call.User, WrittenName.Clean(call.Text("name")), WrittenName.Clean(call.Text("chara_name")),
            call.Int("game_status") & byte.MaxValue, network == 0 ? null : (network & CrossPlayOff) != 0,
            comment == UnchangedComment ? null : comment, call.Int("imitation_id"), call.Int("rom_id"), call.Int("tex_id"),
            call.Int("attack"), call.Int("magic"), call.Int("defense"), call.Int("year"));
        return new { user = Profile(call.User, call.Now) };
    }

    /// <summary>A time far ahead comes from a clock that has been set right since.</summary>
    static bool IsRecent(long seenAt, long now) => seenAt == Always || Math.Abs(now - seenAt) <= Silence;

    object Profile(Row row, long now)
    {
        var id = IdText(row.Long("id"));
        var isOnline = IsRecent(row.Long("seen_at"), now);
        var network = (isOnline ? Online : Offline) | (row.Int("shuns_cross_play") != 0 ? CrossPlayOff : 0);
        return new
        {
            user_id = id,
            name = row.Text("name"),
            account_name = "",
            character_name = row.Text("character_name"),
            platform_hash = Secrets.Md5(id + keys.PlatformKeys[row.Int("platform")]),
            attribute = network | row.Int("game_status") << 8,
            comment_id = row.Int("comment_id"),
            imitation_id = row.Int("imitation_id"),
            rom_id = row.Int("rom_id"),
            tex_id = row.Int("tex_id"),
            attack = row.Int("attack"),
            magic = row.Int("magic"),
            defense = row.Int("defense"),
            year = row.Int("year"),
            multi_count = row.Int("multi_count"),
            moral_rate = row.Int("moral_rate"),
            room_id = isOnline ? row.Long("number") : 0,
            last_penalty_date = TimeText(Rooms.IsPenalty(row.Long("penalty_until"), now) ? row.Long("penalty_until") : 0),
            last_login_date = TimeText(row.Long("logged_in_at")),
        };
    }
}
