using Velmor.Server.Common;

namespace Velmor.Server.Web;

/// <summary>Invented users, so that somebody alone has friends, followers and an invitation to look at.</summary>
static class SampleUsers
{
    /// <summary>Ids and room numbers are those of the realtime service's sample rooms and their owners.</summary>
    const int FirstId = 900_001;

    const int OutOfGame = 1;
    const int InGame = 2;
    const int Platform = 1;
    const int Day = 24 * 60 * 60;

    public static readonly Notice Welcome = new()
    {
        Title = "The roads are open",
        Message = "The travellers and rooms that you meet here are made up, so that there is something to look at.",
    };

    static readonly Sample[] Rows =
    [
        new("Tamsin", "Wren", 2, Ties.Friend | Ties.Invites, HasRoom: true),
        new("Oswin", "Bram", 3, Ties.Friend, HasRoom: true),
        new("Ilka", "Fenn", 5, Ties.Followed, HasRoom: true),
        new("Corvo", "Sorrel", 8, Ties.None, HasRoom: true),
        new("Maud", "Tansy", 4, Ties.Friend),
        new("Piers", "Alder", 1, Ties.Friend, IsOnline: false),
        new("Nessa", "Juniper", 6, Ties.Follower),
        new("Gorm", "Burdock", 7, Ties.Blocked),
    ];

    /// <summary>What a sample is to each real user.</summary>
    [Flags]
    enum Ties
    {
        None = 0,
        Followed = 1,
        Follower = 2,
        Friend = Followed | Follower,
        Blocked = 4,
        Invites = 8,
    }

    /// <summary>Makes sure that the samples exist, and ties a new user to them.</summary>
    public static void Introduce(Database database, long user, long now)
    {
        foreach (var (index, sample) in Rows.Index())
        {
            var id = FirstId + index;
            Add(database, sample, id, now);
            if (sample.Ties.HasFlag(Ties.Followed)) database.Execute("INSERT INTO follows VALUES (?1, ?2, ?3, ?3)", user, id, now - index);
            if (sample.Ties.HasFlag(Ties.Follower)) database.Execute("INSERT INTO follows VALUES (?1, ?2, ?3, ?3)", id, user, now - index);
            if (sample.Ties.HasFlag(Ties.Blocked)) database.Execute("INSERT INTO blocks VALUES (?1, ?2, ?3)", user, id, now);
            if (sample.Ties.HasFlag(Ties.Invites))
                database.Execute("INSERT INTO invitations SELECT id, ?2 FROM rooms WHERE number = ?1", id, user);
        }
    }

    static void Add(Database database, Sample sample, int id, long now)
    {
        // No token has a hash of this length, so nobody signs in as a sample.
        database.Execute(
            """
            INSERT OR IGNORE INTO users (id, account_hash, platform, name, character_name, rom_id, game_status, seen_at, logged_in_at,
                imitation_id, attack, magic, defense, year, multi_count)
            VALUES (?1, randomblob(16), ?2, ?3, ?4, ?5, ?6, ?7, ?8, -1, 12 + ?5, 20 - ?5, 10 + ?5, 1 + ?5 / 2, 3 * ?5)
            """,
            id, Platform, sample.Name, sample.Member, sample.Look, sample.HasRoom ? InGame : OutOfGame,
            sample.IsOnline ? Users.Always : 0, sample.IsOnline ? now : now - 3 * Day);
        if (!sample.HasRoom) return;
        database.Execute("INSERT OR IGNORE INTO rooms (number, owner, created_at) VALUES (?1, ?1, ?2)", id, now);
        database.Execute("UPDATE users SET room = (SELECT id FROM rooms WHERE number = ?1) WHERE id = ?1", id);
    }

    sealed record Sample(string Name, string Member, int Look, Ties Ties, bool HasRoom = false, bool IsOnline = true);
}
