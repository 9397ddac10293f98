namespace Velmor.Server.Web;

/// <summary>What the web service keeps. Times are Unix seconds; of tokens only the hashes are kept.</summary>
static class WebSchema
{
    public const string Text = """
        CREATE TABLE IF NOT EXISTS users (
            id INTEGER PRIMARY KEY,
            account_hash BLOB NOT NULL UNIQUE,
            platform INTEGER NOT NULL,
            name TEXT, character_name TEXT,
            comment_id INTEGER, imitation_id INTEGER, rom_id INTEGER, tex_id INTEGER,
            attack INTEGER, magic INTEGER, defense INTEGER, year INTEGER,
            game_status INTEGER NOT NULL DEFAULT 1,
            shuns_cross_play INTEGER NOT NULL DEFAULT 0,
            multi_count INTEGER NOT NULL DEFAULT 0,
            moral_rate INTEGER NOT NULL DEFAULT 0,
            walkouts INTEGER NOT NULL DEFAULT 0,      -- stages that he left to others since the last finished one
            owes_result INTEGER NOT NULL DEFAULT 0,   -- has begun a stage whose result is not counted yet
            room INTEGER,
            penalty_until INTEGER, logged_in_at INTEGER, seen_at INTEGER);
        CREATE INDEX IF NOT EXISTS users_by_room ON users (room);
        CREATE TABLE IF NOT EXISTS sessions (
            user INTEGER PRIMARY KEY REFERENCES users,
            token_hash BLOB NOT NULL UNIQUE,
            used_at INTEGER NOT NULL,
            next_seq TEXT NOT NULL,
            last_seq TEXT, last_request BLOB);
        CREATE TABLE IF NOT EXISTS last_answers (     -- apart from the sessions, which would fill many more pages with them
            user INTEGER PRIMARY KEY,
            answer BLOB NOT NULL);
        CREATE TABLE IF NOT EXISTS follows (
            user INTEGER NOT NULL REFERENCES users,
            other INTEGER NOT NULL REFERENCES users,
            created_at INTEGER NOT NULL,
            updated_at INTEGER NOT NULL,
            PRIMARY KEY (user, other));
        CREATE INDEX IF NOT EXISTS follows_in_order ON follows (user, updated_at, other, created_at);
        CREATE INDEX IF NOT EXISTS followers_in_order ON follows (other, updated_at, user);
        CREATE TABLE IF NOT EXISTS blocks (
            user INTEGER NOT NULL REFERENCES users,
            other INTEGER NOT NULL REFERENCES users,
            updated_at INTEGER NOT NULL,
            PRIMARY KEY (user, other));
        CREATE TABLE IF NOT EXISTS friend_codes (
            user INTEGER PRIMARY KEY REFERENCES users,
            code TEXT NOT NULL UNIQUE,
            expires_at INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS rooms (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            number INTEGER NOT NULL UNIQUE,
            owner INTEGER NOT NULL REFERENCES users,
            is_open INTEGER NOT NULL DEFAULT 1,
            created_at INTEGER NOT NULL,
            settings TEXT, log TEXT);
        CREATE TABLE IF NOT EXISTS invitations (
            room INTEGER NOT NULL REFERENCES rooms ON DELETE CASCADE,
            user INTEGER NOT NULL REFERENCES users,
            PRIMARY KEY (room, user));
        CREATE TABLE IF NOT EXISTS reports (
            user INTEGER PRIMARY KEY REFERENCES users,
            text TEXT NOT NULL,
            created_at INTEGER NOT NULL);
        CREATE INDEX IF NOT EXISTS reports_by_time ON reports (created_at);
        """;

    public static readonly string[] Waits =
    [
        $"UPDATE users SET penalty_until = penalty_until + ?1, seen_at = seen_at + ?1 WHERE seen_at <> {Users.Always}",
        "UPDATE sessions SET used_at = used_at + ?1",
        "UPDATE friend_codes SET expires_at = expires_at + ?1",
        "UPDATE rooms SET created_at = created_at + ?1",
    ];
}
