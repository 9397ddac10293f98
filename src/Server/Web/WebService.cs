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
    const string DebugLogin = "/debug/login";

    static readonly object NothingAnnounced =
        new { maintenance = 0, title = "", message = "", start_time = "", end_time = "", is_default = 1, close_time = "" };

    readonly ServerOptions options;
    readonly Database database;
    readonly Sessions sessions;
    readonly Dictionary<string, WebAction> actions;

    /// <summary>These begin a chain, and make their transaction themselves.</summary>
    readonly Dictionary<string, Func<WebCall, Task<object>>> logins;

    public WebService(ServerOptions options)
    {
        this.options = options;
        database = new Database(Path.Combine(options.Data, "web.db"), WebSchema.Text, options.Time, WebSchema.Waits);
        sessions = new Sessions(database);
        var users = new Users(database, options.Keys);
        var friends = new Friends(database, users, options.Time);
        var blocks = new Blocks(database, users);
        var rooms = new Rooms(database, users);
        var signIn = new SignIn(database, users, sessions, rooms, options);
        var notices = new Notices(database, options);
        actions = new()
        {
            ["/auth/heartbeat"] = new(Needs.Nothing, Nothing),
            ["/auth/create"] = new(Needs.Nothing, signIn.Create),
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
        logins = new() { ["/auth/login"] = signIn.Login };
        if (options.DebugToken.Length > 0) logins[DebugLogin] = signIn.DebugLogin;
    }

    enum Needs
    {
        Nothing,
        Session,

        /// <summary>A session, and the id that its last answer gave.</summary>
        Sequence,
    }

    public ValueTask<int?> LimitOf(HttpContext context, string path) =>
        new(actions.ContainsKey(path) || logins.ContainsKey(path) ? BodyLimit : null);

    public async Task<Reply> Serve(HttpContext context, string path, byte[] body)
    {
        try
        {
            var envelope = Envelope.Open(body, context.Request.Headers);
            var call = new WebCall(envelope.Data, 0, options.Time.GetUtcNow().ToUnixTimeSeconds(), context.Caller());
            return new(StatusCodes.Status200OK, Json, await Run(path, envelope, call));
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
        var record = new { code = (int)refusal.Code, message = refusal.Message, isHttpError = false, data = new { } };
        return new(status, Json, JsonSerializer.SerializeToUtf8Bytes(record));
    }

    /// <param name="sequence">Empty leaves the client's as it is; null where the fields name it.</param>
    static byte[] Common(string? sequence, long now) => sequence is null
        ? JsonSerializer.SerializeToUtf8Bytes(new { service = NothingAnnounced, post_id = now })
        : JsonSerializer.SerializeToUtf8Bytes(new { seq_id = sequence, service = NothingAnnounced, post_id = now });

    static byte[] Compose(object fields, byte[] common)
    {
        var own = JsonSerializer.SerializeToUtf8Bytes(fields);
        // Two objects become one: a comma stands for the braces between them.
        return own is [_, _] ? common : [.. own.AsSpan(..^1), (byte)',', .. common.AsSpan(1)];
    }

    // All requests share the database's one thread, so what needs no data is done before or after the transaction.
    async Task<byte[]> Run(string path, Envelope envelope, WebCall call)
    {
        if (path == DebugLogin && !Secrets.AreEqual(envelope.Token, options.DebugToken)) throw new WebRefusal(WebCode.SessionInvalid);
        if (logins.TryGetValue(path, out var login)) return Compose(await login(call), Common(null, call.Now));

        var (needs, action) = actions[path];
        var token = Secrets.HashToken(envelope.Token);
        if (needs == Needs.Sequence)
        {
            var link = new Sessions.Link(envelope.Sequence, Secrets.HashToken(path + envelope.Data.GetRawText()));
            var common = Common(link.Next, call.Now);
            return await database.Transact(() =>
                sessions.InSequence(token, link, call.Now, user => Compose(action(call with { User = user }), common)));
        }
        var fields = await database.Transact(() =>
            action(needs == Needs.Session ? call with { User = sessions.Resume(token, call.Now).User } : call));
        return Compose(fields, Common("", call.Now));
    }

    readonly record struct WebAction(Needs Needs, Func<WebCall, object> Act);
}
