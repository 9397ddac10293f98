/*
 * Answers the account requests by looking up the path in a table of actions. LimitOf says how
 * large a body may be, and Serve then checks the headers, parses the body, runs the action and
 * packs its records into a reply. Devices and Transfers do the work on one shared Database, and an
 * AccountRefusal thrown anywhere in an action becomes a reply with its code. Serve needs a path
 * that LimitOf knows, since it indexes the table without a test.
 */
using Microsoft.AspNetCore.Http;
using Velmor.Server.Common;

namespace Velmor.Server.Accounts;

/// <summary>Moves a save from one device to another, by a code and a password. Bodies are <see cref="Records"/>.</summary>
sealed class AccountService : IPostService, IDisposable
{
    const string EnvironmentPath = "/admin/getenv";
    const string UploadPath = "/velmor/getcode";
    const string Binary = "application/octet-stream";

    /// <summary>Also for the save of a caller who hasn't signed in.</summary>
    const int BodyLimit = 1 << 20;

    /// <summary>Far more than the game's saves need, which have less than 1 MB.</summary>
    const int SaveLimit = 4 << 20;

    /// <summary>Times are Unix seconds; of UUIDs, tokens and passwords only the hashes are kept. What is deleted is overwritten.</summary>
    const string Schema = """
        PRAGMA secure_delete = ON;
        CREATE TABLE IF NOT EXISTS devices (
            friend_code TEXT PRIMARY KEY,
            uuid_hash BLOB NOT NULL UNIQUE,
            region TEXT NOT NULL,
            nonce BLOB, token_hash BLOB, token_expires_at INTEGER);
        CREATE TABLE IF NOT EXISTS transfers (
            device TEXT PRIMARY KEY REFERENCES devices,
            code TEXT NOT NULL UNIQUE,
            password_hash BLOB NOT NULL,
            expires_at INTEGER NOT NULL,
            data BLOB NOT NULL);
        """;

    /// <summary>
    /// Database runs these when the clock has been set, with the step in seconds as ?1, negative
    /// when it went back. After a step of 3600 a token with ten minutes left still has ten minutes.
    /// A new column that holds a deadline needs its own line here.
    /// </summary>
    static readonly string[] Waits =
    [
        "UPDATE devices SET token_expires_at = token_expires_at + ?1",
        "UPDATE transfers SET expires_at = expires_at + ?1",
    ];

    readonly ServerOptions options;
    readonly Database database;
    readonly Devices devices;
    readonly Dictionary<string, Func<AccountCall, Task<Records>>> actions;

    public AccountService(ServerOptions options)
    {
        this.options = options;
        database = new Database(Path.Combine(options.Data, "accounts.db"), Schema, options.Time, Waits);
        devices = new Devices(database, options.AccountKeys.DigestKey, options.Time);
        var transfers = new Transfers(database, devices, options.Time);
        // The actions of Devices each run whole in one transaction. Those of Transfers begin their
        // own, with the slow password hashing between them, and so go in unwrapped.
        actions = new()
        {
            [EnvironmentPath] = _ => Task.FromResult(new Records().With("Env", options.Staging ? "stg" : "pro")),
            ["/uuid/get"] = _ => Task.FromResult(new Records().With("UUID", Devices.NewUuid())),
            ["/user/register"] = Transact(devices.Register),
            ["/user/re-register"] = Transact(devices.RegisterAgain),
            ["/user/getnonce"] = Transact(devices.IssueNonce),
            ["/user/login"] = Transact(devices.Login),
            [UploadPath] = transfers.Upload,
            ["/velmor/getdata"] = transfers.Download,
            ["/velmor/deletecode"] = transfers.Delete,
            ["/velmor/getdispfriendcode"] = Transact(devices.DisplayFriendCode),
        };
    }

    public async ValueTask<int?> LimitOf(HttpContext context, string path)
    {
        if (path != UploadPath) return actions.ContainsKey(path) ? BodyLimit : null;
        // Only the token can be checked, as the digest needs the body, which isn't read yet. The
        // query goes through Transact because the connection belongs to the database's worker.
        return await database.Transact(() => devices.HasToken(context.Request.Headers)) ? SaveLimit : BodyLimit;
    }

    public async Task<Reply> Serve(HttpContext context, string path, byte[] body)
    {
        var headers = context.Request.Headers;
        // A wrong Authorization gets a bare 401 without records, unlike the refusals below. Asking
        // for the environment is free of this check, but not of the version and title checks.
        if (path != EnvironmentPath && !Secrets.AreEqual(headers.Authorization, options.AccountKeys.Authorization))
            return new(StatusCodes.Status401Unauthorized, Binary, []);
        try
        {
            if (headers["X-Vyx-Version"] != "1") throw new AccountRefusal(AccountError.UNSUPPORTED_VERSION);
            if (headers["X-Vyx-Title-Code"] != options.Keys.TitleCode) throw new AccountRefusal(AccountError.OTHER_CLIENT);
            var records = Records.Read(body) ?? throw new AccountRefusal(AccountError.INVALID_DATA);
            var answer = await actions[path](new(records, body, headers, options.Time.GetUtcNow().ToUnixTimeSeconds(), context.Caller()));
            return new(StatusCodes.Status200OK, Binary, answer.With("Result", "OK").ToBytes());
        }
        catch (AccountRefusal refusal)
        {
            // The message is the name of the enum member, so renaming one changes what the client
            // receives.
            return Refuse(refusal.Message);
        }
    }

    /// <summary>
    /// The status is 200 here too; the outcome stands in the Result record.
    /// </summary>
    public Reply Refuse(string code) => new(StatusCodes.Status200OK, Binary, new Records().With("Result", code).ToBytes());

    /// <summary>
    /// Transactions already queued are still finished before the file is closed.
    /// </summary>
    public void Dispose() => database.Dispose();

    Func<AccountCall, Task<Records>> Transact(Func<AccountCall, Records> action) => call => database.Transact(() => action(call));
}
