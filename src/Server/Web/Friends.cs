using Velmor.Server.Common;
using static Velmor.Server.Web.WebCall;

namespace Velmor.Server.Web;

/// <summary>Who follows whom. Two who follow each other are friends; they find each other by short-lived codes.</summary>
sealed class Friends(Database database, Users users, TimeProvider time)
{
    const int MostFollows = 100;
    const int MostFollowersListed = 100;
    const int CodeLength = 6;
    const int CodeLifetime = 30 * 60;
    const int WrongCodes = 10;

    /// <summary>Those whom ?1 follows, each with the open room to which he has invited ?1.</summary>
    const string Follows = """
        SELECT follows.*, rooms.number, rooms.created_at AS invited_at,
            EXISTS (SELECT 1 FROM follows back WHERE back.user = follows.other AND back.other = ?1) AS is_mutual
        FROM follows JOIN users ON users.id = follows.other
        LEFT JOIN invitations ON invitations.room = users.room AND invitations.user = ?1
        LEFT JOIN rooms ON rooms.id = invitations.room AND rooms.owner = follows.other
        WHERE follows.user = ?1
        """;

    readonly Allowance guesses = new(WrongCodes, TimeSpan.FromMinutes(10), time);

    public object Follow(WebCall call)
    {
        var other = users.Other(call);
        if (database.Exists("SELECT 1 FROM follows WHERE user = ?1 AND other = ?2", call.User, other))
            throw new WebRefusal(WebCode.FriendAlreadyFollow);
        if (database.Number("SELECT count(*) FROM follows WHERE user = ?1", call.User) >= MostFollows)
            throw new WebRefusal(WebCode.FriendFollowLimit);
        database.Execute("DELETE FROM blocks WHERE user = ?1 AND other = ?2", call.User, other);
        database.Execute("INSERT INTO follows VALUES (?1, ?2, ?3, ?3)", call.User, other, call.Now);
        database.Execute("UPDATE follows SET updated_at = ?3 WHERE user = ?2 AND other = ?1", call.User, other, call.Now);
        var friend = database.First(ReadFollow, Follows + " AND follows.other = ?2", call.User, other);
        return new { friend, user = users.Profile(other, call.Now) };
    }

    public object Unfollow(WebCall call)
    {
        var other = users.Other(call);
        if (database.Execute("DELETE FROM follows WHERE user = ?1 AND other = ?2", call.User, other) == 0)
            throw new WebRefusal(WebCode.FriendAlreadyCancel);
        return new { user = IdText(other) };
    }

    /// <summary>Friends stand among the follows only, and blocked users nowhere.</summary>
    public object List(WebCall call) => new
    {
        follows = database.List(ReadFollow, Follows + " ORDER BY follows.updated_at", call.User),
        followers = database.List(
            row => new { id = IdText(row.Long("user")), status = 0, updated_at = TimeText(row.Long("updated_at")) },
            """
            SELECT user, updated_at FROM follows WHERE other = ?1
                AND NOT EXISTS (SELECT 1 FROM follows back WHERE back.user = ?1 AND back.other = follows.user)
                AND NOT EXISTS (SELECT 1 FROM blocks WHERE blocks.user = ?1 AND blocks.other = follows.user)
            ORDER BY updated_at DESC LIMIT +?2 -- without the sign SQLite would compile the query anew for each run
            """,
            call.User, MostFollowersListed),
    };

    /// <summary>A user's new code takes the place of his former one.</summary>
    public object IssueCode(WebCall call)
    {
        database.Execute("DELETE FROM friend_codes WHERE expires_at NOT BETWEEN ?1 + 1 AND ?1 + ?2", call.Now, CodeLifetime);
        string code;
        do code = Secrets.NewDigits(CodeLength);
        while (database.Exists("SELECT 1 FROM friend_codes WHERE code = ?1", code));
        database.Execute("REPLACE INTO friend_codes VALUES (?1, ?2, ?3)", call.User, code, call.Now + CodeLifetime);
        return new { code };
    }

    public object FindByCode(WebCall call)
    {
        // Accounts cost nothing, so the address is counted too.
        var guesser = IdText(call.User);
        var code = call.Text("code");
        if (!guesses.TryTake(call.Address, guesser)) throw new WebRefusal(WebCode.TooManyRequests);
        var owner = database.Number(
            "SELECT user FROM friend_codes WHERE code = ?1 AND expires_at BETWEEN ?2 + 1 AND ?2 + ?3", code, call.Now, CodeLifetime)
            ?? throw new WebRefusal(WebCode.FriendCodeInvalid);
        guesses.GiveBack(call.Address, guesser);
        return new { id = IdText(owner) };
    }

    static object ReadFollow(Row row) => new
    {
        id = IdText(row.Long("other")),
        status = row.Int("is_mutual"),
        updated_at = TimeText(row.Long("updated_at")),
        room_id = row.Long("number"),
        invitated_at = TimeText(row.Long("invited_at")),
        created_at = TimeText(row.Long("created_at")),
    };
}
