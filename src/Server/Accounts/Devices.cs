/*
 * Keeps the devices and checks who is calling. A device registers with a UUID and gets a friend
 * code, asks for a nonce, and logs in with a digest over that nonce to get a token. Later calls go
 * through SignedIn, which checks the token and a digest over the body. The methods that query must
 * run inside Database.Transact, so that a refusal undoes what they have written.
 */
using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Velmor.Server.Common;

namespace Velmor.Server.Accounts;

/// <summary>The users of the account service. A device is named by its friend code, and proves itself by its UUID.</summary>
sealed class Devices(Database database, string digestKey, TimeProvider time)
{
    const int UuidLength = 32;
    const int FriendCodeLength = 16;
    const int NonceLength = 16;
    const int TokenLength = 64;
    /// <summary>
    /// In seconds. It sets the end of a new token and is also the furthest end that IsValid
    /// accepts.
    /// </summary>
    const int TokenLifetime = 60 * 60;
    /// <summary>
    /// Register counts by address alone, and Allowance grants an address six times the tries, so
    /// this comes to 120 an hour for each address.
    /// </summary>
    const int DevicesAnHour = 20;

    /// <summary>
    /// Held in memory, so a restart begins the count anew, and a try stays taken even when the
    /// transaction is rolled back.
    /// </summary>
    readonly Allowance newDevices = new(DevicesAnHour, TimeSpan.FromHours(1), time);

    public static string NewUuid() => Secrets.NewToken(UuidLength);

    public Records Register(AccountCall call)
    {
        var uuid = SignedUuid(call);
        if (database.Exists("SELECT 1 FROM devices WHERE uuid_hash = ?1", uuid)) throw new AccountRefusal(AccountError.USER_EXISTS);
        // A missing Region reads as empty text and is accepted.
        if (call.Records.Text("Region") is not ("US" or "EU" or "JP" or "")) throw new AccountRefusal(AccountError.INVALID_DATA);
        // Callers on this machine aren't counted. The test comes after the others, so a request
        // refused by them uses up no try.
        if (!IPAddress.IsLoopback(call.Address) && !newDevices.TryTake(call.Address))
            throw new AccountRefusal(AccountError.OVER_RATE_LIMIT);
        var code = Secrets.NewDigits(FriendCodeLength);
        database.Execute(
            "INSERT INTO devices (friend_code, uuid_hash, region) VALUES (?1, ?2, ?3)", code, uuid, call.Records.Text("Region"));
        return new Records().With("Friend-Code", code);
    }

    /// <summary>Tells a device the friend code that it has lost.</summary>
    public Records RegisterAgain(AccountCall call)
    {
        var code = database.First(row => row.Text("friend_code"), "SELECT friend_code FROM devices WHERE uuid_hash = ?1", SignedUuid(call));
        return new Records().With("Friend-Code", code ?? throw new AccountRefusal(AccountError.USER_NOT_EXIST));
    }

    public Records IssueNonce(AccountCall call)
    {
        var nonce = RandomNumberGenerator.GetBytes(NonceLength);
        // A new nonce replaces the one before, so only the latest can be used to log in. No
        // changed row means that the friend code is unknown.
        if (database.Execute("UPDATE devices SET nonce = ?2 WHERE friend_code = ?1", call.FriendCode, nonce) == 0)
            throw new AccountRefusal(AccountError.USER_NOT_EXIST);
        return new Records().With("Nonce", nonce);
    }

    /// <summary>A nonce serves for one token.</summary>
    public Records Login(AccountCall call)
    {
        var uuid = Secrets.HashToken(call.Records.Text("Request-Code"));
        var nonce = database.First(
            row => row.Bytes("nonce"), "SELECT nonce FROM devices WHERE friend_code = ?1 AND uuid_hash = ?2", call.FriendCode, uuid)
            ?? throw new AccountRefusal(AccountError.USER_NOT_EXIST);
        // Without the length test a digest over an empty nonce would do, and the same one would
        // serve for login after login.
        if (nonce.Length == 0 || call.Records.Text("Digest") != Secrets.Md5("", nonce, digestKey))
            throw new AccountRefusal(AccountError.INVALID_DATA);
        var token = Secrets.NewToken(TokenLength);
        // One update uses up the nonce and replaces the former token, which stops working at once.
        // The token itself goes only into the answer; the table gets its hash.
        database.Execute(
            "UPDATE devices SET nonce = NULL, token_hash = ?2, token_expires_at = ?3 WHERE friend_code = ?1",
            call.FriendCode, Secrets.HashToken(token), call.Now + TokenLifetime);
        return new Records().With("Token", token);
    }

    /// <summary>The caller's own friend code in groups of four.</summary>
    public Records DisplayFriendCode(AccountCall call)
    {
        var code = SignedIn(call);
        if (call.Records.Text("Friend-Code") != code) throw new AccountRefusal(AccountError.INVALID_DATA);
        // 1234567890123456 becomes 1234-5678-9012-3456.
        return new Records().With("Display-Friend-Code", string.Join('-', code.Chunk(4).Select(group => new string(group))));
    }

    /// <summary>Whether the caller has signed in. Only a <see cref="SignedIn"/> caller is sure to have sent the body himself.</summary>
    public bool HasToken(IHeaderDictionary headers) =>
        IsValid(TokenEnd(headers) ?? 0, time.GetUtcNow().ToUnixTimeSeconds());

    /// <summary>The friend code of a caller whose token and digest are right.</summary>
    public string SignedIn(AccountCall call)
    {
        var end = TokenEnd(call.Headers) ?? throw new AccountRefusal(AccountError.INVAILD_TOKEN);
        // With Now at 1000, ends from 1001 to 4600 are valid; 1000 has run out and 4601 lies
        // beyond a lifetime.
        if (!IsValid(end, call.Now)) throw new AccountRefusal(AccountError.TOKEN_EXPIRED);
        // The digest covers body and token together, so a body changed on its way, or sent with
        // another token, is refused.
        if (call.Headers["X-Vyx-Digest"] != Secrets.Md5("", call.Body, call.Headers["X-Vyx-Token"] + digestKey))
            throw new AccountRefusal(AccountError.INVALID_DATA);
        return call.FriendCode;
    }

    /// <summary>An end beyond a whole lifetime comes from a clock that has been set right since.</summary>
    static bool IsValid(long end, long now) => now < end && end <= now + TokenLifetime;

    /// <summary>
    /// Null unless friend code and token belong to the same device. A device that has never logged
    /// in has NULL as its hash, which equals nothing in SQL. The end may already have passed, so
    /// callers test it with IsValid.
    /// </summary>
    long? TokenEnd(IHeaderDictionary headers) => database.Number(
        "SELECT token_expires_at FROM devices WHERE friend_code = ?1 AND token_hash = ?2",
        headers["X-Vyx-Friend-Code"].ToString(), Secrets.HashToken(headers["X-Vyx-Token"].ToString()));

    byte[] SignedUuid(AccountCall call)
    {
        var uuid = call.Records.Text("Request-Code");
        // A missing Request-Code reads as empty and fails the length test. The digest shows that
        // the sender knows the shared key. Callers get only the hash, the form in which the table
        // is searched.
        if (uuid.Length < UuidLength || call.Records.Text("Digest") != Secrets.Md5(uuid + digestKey))
            throw new AccountRefusal(AccountError.INVALID_DATA);
        return Secrets.HashToken(uuid);
    }
}
