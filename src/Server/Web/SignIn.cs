using System.Globalization;
using System.Net;
using Velmor.Net.Services;
using Velmor.Server.Common;

namespace Velmor.Server.Web;

/// <summary>Makes accounts and signs them in. An account is nothing but a token that its game keeps.</summary>
sealed class SignIn(Database database, Users users, Sessions sessions, Rooms rooms, ServerOptions options)
{
    const int AccountTokenLength = 180;
    const int AccountsAnHour = 20;

    /// <summary>By how much a quick match widens the range of ratings with each try.</summary>
    const int MoralRateRange = 10;

    static readonly object NoRedirect = new { status = 0, api_host = "", match_host = "" };

    readonly Allowance newAccounts = new(AccountsAnHour, TimeSpan.FromHours(1), options.Time);
    readonly string[] platformTags = [.. options.Keys.PlatformKeys.Select(key => Secrets.Md5(options.Keys.DefaultUserId + key))];

    public object Create(WebCall call)
    {
        CheckVersion(call);
        var token = Secrets.NewToken(AccountTokenLength);
        Register(token, call);
        return new { account_token = token, redirect = NoRedirect };
    }

    public Task<object> Login(WebCall call)
    {
        CheckVersion(call);
        var account = AccountOf(call);
        return Enter(() => FindUser(account) ?? Welcome(call.Text("account_token"), call), call);
    }

    /// <summary>Signs in as the user who is named. Who names none gets a new account that nobody else can sign in to.</summary>
    public Task<object> DebugLogin(WebCall call)
    {
        var named = call.Text("user_id").Length > 0 ? call.Id("user_id") : call.Long("id");
        if (named == 0) return Enter(() => FindUser(AccountOf(call)) ?? AddUser(Secrets.NewToken(AccountTokenLength), call), call);
        return Enter(() => users.Exists(named) ? named : throw new WebRefusal(WebCode.UserNotFound), call);
    }

    static byte[] AccountOf(WebCall call) => Secrets.HashToken(call.Text("account_token"));

    static void CheckVersion(WebCall call)
    {
        if (GameVersion.IsOutdated(call.Text("app_version"))) throw new WebRefusal(WebCode.ForcedUpdate);
    }

    long? FindUser(byte[] account) => database.Number("SELECT id FROM users WHERE account_hash = ?1", account);

    /// <summary>A game keeps the one token of the first server that it met. At any other, that token begins a new account.</summary>
    long Welcome(string token, WebCall call) =>
        token.Length == AccountTokenLength ? Register(token, call) : throw new WebRefusal(WebCode.UserNotFound);

    long Register(string token, WebCall call) => IPAddress.IsLoopback(call.Address) || newAccounts.TryTake(call.Address)
        ? AddUser(token, call)
        : throw new WebRefusal(WebCode.AccountCreateLimit);

    long AddUser(string token, WebCall call)
    {
        long id;
        do id = long.Parse(Secrets.NewDigits(12), CultureInfo.InvariantCulture);
        while (users.Exists(id));
        database.Execute(
            "INSERT INTO users (id, account_hash, platform, seen_at) VALUES (?1, ?2, ?3, 0)", id, Secrets.HashToken(token),
            PlatformOf(call));
        if (options.Samples) SampleUsers.Introduce(database, id, call.Now);
        return id;
    }

    async Task<object> Enter(Func<long> findUser, WebCall call)
    {
        var ticket = new Sessions.Ticket();
        var profile = await database.Transact(() =>
        {
            var user = findUser();
            // Who signs in has just started his game, unless he has only lost his session.
            if (!users.IsOnline(user, call.Now)) rooms.TakeOut(user);
            database.Execute(
                "UPDATE users SET platform = ?2, logged_in_at = ?3, seen_at = ?3 WHERE id = ?1", user, PlatformOf(call), call.Now);
            sessions.Begin(user, ticket, call.Now);
            return users.Profile(user, call.Now);
        });
        return new
        {
            seq_id = ticket.Sequence,
            session_token = ticket.Token,
            system_flag = MoralRateRange,
            user = profile,
            redirect = NoRedirect,
            versions = Array.Empty<object>(),
        };
    }

    int PlatformOf(WebCall call)
    {
        var platform = Array.IndexOf(platformTags, call.Text("platform_hash"));
        return platform >= 0 ? platform : throw new WebRefusal(WebCode.InvalidValue);
    }
}
