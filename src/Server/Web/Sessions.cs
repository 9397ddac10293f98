using Velmor.Server.Common;

namespace Velmor.Server.Web;

/// <summary>Who is signed in. A user has one session; its requests form a chain in which each answer names the id of the next.</summary>
sealed class Sessions(Database database)
{
    const int TokenLength = 128;
    const int SequenceLength = 12;

    /// <summary>Seconds without a request after which a client has to sign in again.</summary>
    const int Lifetime = 24 * 60 * 60;

    /// <summary>In bytes. Only lists are longer, and these can be asked for twice; together they would fill the disk.</summary>
    const int LongestKeptAnswer = 8 * 1024;

    /// <summary>Ends the user's former session.</summary>
    public void Begin(long user, Ticket ticket, long now) => database.Execute(
        """
        INSERT INTO sessions (user, token_hash, used_at, next_seq) VALUES (?1, ?2, ?3, ?4)
        ON CONFLICT (user) DO UPDATE SET token_hash = ?2, used_at = ?3, next_seq = ?4, last_seq = NULL, last_request = NULL
        """,
        user, ticket.TokenHash, now, ticket.Sequence);

    public Session Resume(byte[] tokenHash, long now)
    {
        var session = database.First(Session.Read, "SELECT * FROM sessions WHERE token_hash = ?1", tokenHash)
            ?? throw new WebRefusal(WebCode.SessionInvalid);
        if (Math.Abs(now - session.UsedAt) > Lifetime) throw new WebRefusal(WebCode.SessionExpired);
        if (now == session.UsedAt) return session;
        database.Execute("UPDATE sessions SET used_at = ?2 WHERE user = ?1", session.User, now);
        database.Execute("UPDATE users SET seen_at = ?2 WHERE id = ?1", session.User, now);
        return session;
    }

    /// <summary>
    /// Carries a request out once. A client that has missed an answer still has the former id: the same request gets the
    /// same answer again, and another one takes its place in the chain.
    /// </summary>
    /// <param name="answer">Acts for the user, and makes the answer that names the link's next id.</param>
    public byte[] InSequence(byte[] tokenHash, Link link, long now, Func<long, byte[]> answer)
    {
        var session = Resume(tokenHash, now);
        var isFormer = link.Sequence.Length > 0 && link.Sequence == session.LastSequence;
        if (isFormer && link.Request.AsSpan().SequenceEqual(session.LastRequest) && LastAnswer(session.User) is { } former) return former;
        if (!isFormer && link.Sequence != session.NextSequence) throw new WebRefusal(WebCode.SessionInvalidSequence);
        var bytes = answer(session.User);
        database.Execute(
            "UPDATE sessions SET next_seq = ?2, last_seq = ?3, last_request = ?4 WHERE user = ?1",
            session.User, link.Next, link.Sequence, link.Request);
        if (bytes.Length > LongestKeptAnswer) database.Execute("DELETE FROM last_answers WHERE user = ?1", session.User);
        else
            database.Execute("INSERT INTO last_answers VALUES (?1, ?2) ON CONFLICT (user) DO UPDATE SET answer = ?2", session.User, bytes);
        return bytes;
    }

    byte[]? LastAnswer(long user) => database.First(row => row.Bytes("answer"), "SELECT answer FROM last_answers WHERE user = ?1", user);

    /// <summary>The secrets of a new session.</summary>
    public sealed class Ticket
    {
        public Ticket() => TokenHash = Secrets.HashToken(Token);

        public string Token { get; } = Secrets.NewToken(TokenLength);

        public byte[] TokenHash { get; }

        public string Sequence { get; } = Secrets.NewDigits(SequenceLength);
    }

    /// <summary>A request in the chain: the id that it carries, and a hash of what it asks.</summary>
    public sealed record Link(string Sequence, byte[] Request)
    {
        public string Next { get; } = Secrets.NewDigits(SequenceLength);
    }

    public sealed record Session(long User, long UsedAt, string NextSequence, string LastSequence, byte[] LastRequest)
    {
        internal static Session Read(Row row) => new(
            row.Long("user"), row.Long("used_at"), row.Text("next_seq"), row.Text("last_seq"), row.Bytes("last_request"));
    }
}
