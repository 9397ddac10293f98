using Velmor.Server.Common;

namespace Velmor.Server.Web;

/// <summary>Who is signed in. A user has one session; its requests form a chain in which each answer names the id of the next.</summary>
sealed class Sessions(Database database)
{
    const int TokenLength = 128;
    const int SequenceLength = 12;

    /// <summary>Seconds without a request after which a client has to sign in again.</summary>
    const int Lifetime = 24 * 60 * 60;

    /// <summary>Ends the user's former session.</summary>
    public (string Token, string Sequence) Begin(long user, long now)
    {
        var token = Secrets.NewToken(TokenLength);
        var sequence = Secrets.NewDigits(SequenceLength);
        database.Execute(
            "REPLACE INTO sessions (user, token_hash, used_at, next_seq) VALUES (?1, ?2, ?3, ?4)", user, Secrets.HashToken(token),
            now, sequence);
        return (token, sequence);
    }

    public Session Resume(string token, long now)
    {
        var session = database.First(Session.Read, "SELECT * FROM sessions WHERE token_hash = ?1", Secrets.HashToken(token))
            ?? throw new WebRefusal(WebCode.SessionInvalid);
        if (now - session.UsedAt > Lifetime) throw new WebRefusal(WebCode.SessionExpired);
        database.Execute("UPDATE sessions SET used_at = ?2 WHERE user = ?1", session.User, now);
        database.Execute("UPDATE users SET seen_at = max(seen_at, ?2) WHERE id = ?1", session.User, now);
        return session;
    }

    /// <summary>
    /// Carries a request out once. A client that has missed an answer still has the former id: the same request gets the
    /// same answer again, and another one takes its place in the chain.
    /// </summary>
    /// <param name="request">A hash of what is asked.</param>
    /// <param name="answer">Acts, and makes the answer that names this id.</param>
    public byte[] InSequence(Session session, string sequence, byte[] request, Func<string, byte[]> answer)
    {
        var isFormer = sequence.Length > 0 && sequence == session.LastSequence;
        if (isFormer && request.AsSpan().SequenceEqual(session.LastRequest)) return session.LastAnswer;
        if (!isFormer && sequence != session.NextSequence) throw new WebRefusal(WebCode.SessionInvalidSequence);
        var next = Secrets.NewDigits(SequenceLength);
        var bytes = answer(next);
        database.Execute(
            "UPDATE sessions SET next_seq = ?2, last_seq = ?3, last_request = ?4, last_answer = ?5 WHERE user = ?1",
            session.User, next, sequence, request, bytes);
        return bytes;
    }

    public sealed record Session(long User, long UsedAt, string NextSequence, string LastSequence, byte[] LastRequest, byte[] LastAnswer)
    {
        internal static Session Read(Row row) => new(
            row.Long("user"), row.Long("used_at"), row.Text("next_seq"), row.Text("last_seq"),
            row.Bytes("last_request"), row.Bytes("last_answer"));
    }
}
