using Velmor.Server.Common;
using static Velmor.Server.Web.WebCall;

namespace Velmor.Server.Web;

/// <summary>Whom a user wants nothing to do with. Following somebody lifts his block.</summary>
sealed class Blocks(Database database, Users users)
{
    /// <summary>Beyond this number the oldest block goes, as it does in the game's own list.</summary>
    const int MostBlocks = 100;

    public object Add(WebCall call)
    {
        var other = users.Other(call);
        if (database.Exists("SELECT 1 FROM follows WHERE user = ?1 AND other = ?2", call.User, other))
            throw new WebRefusal(WebCode.BlockNeedToUnfollow);
        if (database.Execute("INSERT OR IGNORE INTO blocks VALUES (?1, ?2, ?3)", call.User, other, call.Now) == 0)
            throw new WebRefusal(WebCode.BlockAlreadyBlocked);
        database.Execute(
            "DELETE FROM blocks WHERE rowid IN (SELECT rowid FROM blocks WHERE user = ?1 ORDER BY rowid DESC LIMIT -1 OFFSET ?2)",
            call.User, MostBlocks);
        return new { user = new { id = IdText(other), updated_at = TimeText(call.Now) } };
    }

    public object List(WebCall call) => new
    {
        blocks = database.List(
            row => new { id = IdText(row.Long("other")), updated_at = TimeText(row.Long("updated_at")) },
            "SELECT * FROM blocks WHERE user = ?1 AND datetime(updated_at, 'unixepoch') > ?2 ORDER BY rowid",
            call.User, call.Text("last_time")),
    };
}
