using System.Globalization;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Velmor.Server.Common;

namespace Velmor.Server.Web;

/// <summary>Users, friends and the records of rooms, as JSON over POST. Each request is one transaction.</summary>
sealed class WebService : IPostService, IDisposable
{
    const int BodyLimit = 1 << 20;
    const string Json = "application/json";

    static readonly object NothingAnnounced =
        new { maintenance = 0, title = "", message = "", start_time = "", end_time = "", is_default = 1, close_time = "" };

    readonly ServerOptions options;
    readonly Mishaps mishaps;
    readonly Database database;
    readonly Sessions sessions;
    readonly Dictionary<string, WebAction> actions;

    public WebService(ServerOptions options, Mishaps mishaps)
    {
        this.options = options;
        this.mishaps = mishaps;
        database = new Database(Path.Combine(options.Data, "web.db"), WebSchema.Text);
        sessions = new Sessions(database);
        var users = new Users(database, options.Keys);
        var friends = new Friends(database, users, options.Time);
        var blocks = new Blocks(database, users);
        var rooms = new Rooms(database, users);
        var signIn = new SignIn(database, users, sessions, rooms, options, mishaps);
        var notices = new Notices(database, options);
        actions = new()
        {
            ["/auth/heartbeat"] = new(Needs.Nothing, Nothing),
            ["/auth/create"] = new(Needs.Nothing, signIn.Create),
            ["/auth/login"] = new(Needs.Nothing, signIn.Login),
            ["/auth/refresh"] = new(Needs.Session, Nothing),
            ["/user/profile"] = new(Needs.Sequence, users.Profiles),
            ["/user/set"] = new(Needs.Sequence, users.Set),
            ["/system/information"] = new(Needs.Sequence, notices.Information),
            ["/system/report"] = new(Needs.Sequence, notices.Report),
            ["/block/add"] = new(Needs.Sequence, blocks.Add),
            ["/block/listup"] = new(Needs.Sequence, blocks.List),
            ["/friend/application"] = new(Needs.Sequence, friends.Follow),
            ["/friend/cancel"] = new(Needs.Sequence, friends.Unfollow),
            ["/friend/listup"] = new(Needs.Sequence, friends.List),
            ["/friend/friendcode"] = new(Needs.Sequence, friends.IssueCode),
            ["/friend/friendcodeUser"] = new(Needs.Sequence, friends.FindByCode),
            ["/room/create"] = new(Needs.Sequence, rooms.Create),
            ["/room/join"] = new(Needs.Sequence, rooms.Join),
            ["/room/leave"] = new(Needs.Sequence, rooms.Leave),
            ["/room/close"] = new(Needs.Sequence, rooms.Close),
            ["/room/result"] = new(Needs.Sequence, rooms.Result),
        };
        if (options.DebugToken.Length > 0) actions["/debug/login"] = new(Needs.DebugToken, signIn.DebugLogin);
    }

    enum Needs
    {
        Nothing,
        DebugToken,
        Session,

        /// <summary>A session, and the id that its last answer gave.</summary>
        Sequence,
    }

    public int? LimitOf(string path) => actions.ContainsKey(path) ? BodyLimit : null;

    public async Task<Reply> Serve(HttpContext context, string path, byte[] body)
    {
        try
        {
            var envelope = Envelope.Open(body, context.Request.Headers);
            if (mishaps.IsClosed) throw new WebRefusal(WebCode.Maintenance);
            var call = new WebCall(envelope.Data, 0, options.Time.GetUtcNow().ToUnixTimeSeconds(), context.Caller());
            return new(StatusCodes.Status200OK, Json, await database.Transact(() => Run(path, envelope, call)));
        }
        catch (WebRefusal refusal)
        {
            return Refuse(refusal);
        }
    }

    public Reply Refuse(string code) => Refuse(new WebRefusal((WebCode)int.Parse(code, CultureInfo.InvariantCulture)));

    public void Dispose() => database.Dispose();

    static object Nothing(WebCall call) => new { };

    static Reply Refuse(WebRefusal refusal)
    {
        var status = refusal.Code == WebCode.TooManyRequests ? StatusCodes.Status429TooManyRequests : StatusCodes.Status400BadRequest;
        var record = new { code = (int)refusal.Code, message = refusal.Message, isHttpError = false, data = refusal.Detail ?? new { } };
        return new(status, Json, JsonSerializer.SerializeToUtf8Bytes(record));
    }

    /// <param name="sequence">Empty leaves the client's as it is.</param>
    static byte[] Compose(object fields, string sequence, long now)
    {
        var own = JsonSerializer.SerializeToUtf8Bytes(fields);
        var common = fields.GetType().GetProperty("seq_id") is null
            ? JsonSerializer.SerializeToUtf8Bytes(new { seq_id = sequence, service = NothingAnnounced, post_id = now })
            : JsonSerializer.SerializeToUtf8Bytes(new { service = NothingAnnounced, post_id = now });
        // Two objects become one: a comma stands for the braces between them.
        return own is [_, _] ? common : [.. own.AsSpan(..^1), (byte)',', .. common.AsSpan(1)];
    }

    byte[] Run(string path, Envelope envelope, WebCall call)
    {
        var (needs, action) = actions[path];
        if (needs == Needs.DebugToken && !Secrets.AreEqual(envelope.Token, options.DebugToken))
            throw new WebRefusal(WebCode.SessionInvalid);
        if (needs is Needs.Nothing or Needs.DebugToken) return Compose(action(call), "", call.Now);

        var session = sessions.Resume(envelope.Token, call.Now);
        call = call with { User = session.User };
        if (needs == Needs.Session) return Compose(action(call), "", call.Now);
        var request = Secrets.HashToken(path + envelope.Data.GetRawText());
        return sessions.InSequence(session, envelope.Sequence, request, next => Compose(action(call), next, call.Now));
    }

    readonly record struct WebAction(Needs Needs, Func<WebCall, object> Act);
}
