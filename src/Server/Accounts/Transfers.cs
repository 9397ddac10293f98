using Velmor.Server.Common;

namespace Velmor.Server.Accounts;

/// <summary>
/// Saves on their way, one for each device, locked with their passwords. Hashing a password is slow on purpose, so it happens
/// between transactions.
/// </summary>
sealed class Transfers(Database database, Devices devices, TimeProvider time)
{
    const int CodeLength = 9;
    const int Lifetime = 30 * 24 * 60 * 60;
    const int Tries = 10;

    /// <summary>The bytes of all saves together. Beyond it the largest go, which are never those of a game.</summary>
    const int MostStored = 256 << 20;

    readonly Allowance guesses = new(Tries, TimeSpan.FromHours(1), time);
    readonly Allowance uploads = new(Tries, TimeSpan.FromMinutes(10), time);

    public async Task<Records> Upload(AccountCall call)
    {
        var device = await database.Transact(() => devices.SignedIn(call));
        var (data, password) = (call.Records.Bytes("Data"), call.Records.Text("Password"));
        if (password.Length is < 4 or > 12) throw new AccountRefusal(AccountError.INVALID_PASSWORD);
        if (data.Length == 0) throw new AccountRefusal(AccountError.INVALID_DATA);
        if (!uploads.TryTake(call.Address, device)) throw new AccountRefusal(AccountError.OVER_RATE_LIMIT);
        var key = new PasswordKey(password);
        var (proof, locked) = (key.Proof, key.Lock(data));
        return await database.Transact(() =>
        {
            database.Execute("DELETE FROM transfers WHERE expires_at <= ?1", call.Now);
            // One that would be kept for longer comes from a clock that has been set right since.
            database.Execute("UPDATE transfers SET expires_at = ?1 WHERE expires_at > ?1", call.Now + Lifetime);
            string code;
            do code = Secrets.NewDigits(CodeLength);
            while (database.Exists("SELECT 1 FROM transfers WHERE code = ?1", code));
            database.Execute("REPLACE INTO transfers VALUES (?1, ?2, ?3, ?4, ?5)", device, code, proof, call.Now + Lifetime, locked);
            if (!MakeRoom(code)) throw new AccountRefusal(AccountError.OVER_RATE_LIMIT);
            return new Records().With("Code", code);
        });
    }

    public async Task<Records> Download(AccountCall call)
    {
        var (proof, key) = await Unlock(call);
        var data = await database.Transact(() => database.First(
            row => row.Bytes("data"), "SELECT data FROM transfers WHERE code = ?1 AND password_hash = ?2", CodeOf(call), proof))
            ?? throw new AccountRefusal(AccountError.FILE_NOT_EXIST);
        return new Records().With("Data", PasswordKey.LocksWith(proof) ? key.Unlock(data) : data);
    }

    public async Task<Records> Delete(AccountCall call)
    {
        var (proof, _) = await Unlock(call);
        await database.Transact(() =>
            database.Execute("DELETE FROM transfers WHERE code = ?1 AND password_hash = ?2", CodeOf(call), proof));
        return new Records();
    }

    /// <summary>Digits only: tries are counted under it, and a text like an address would use up that address's tries.</summary>
    static string CodeOf(AccountCall call) =>
        call.Records.Text("Code") is { Length: <= CodeLength } code && code.All(char.IsAsciiDigit)
            ? code
            : throw new AccountRefusal(AccountError.FILE_NOT_EXIST);

    /// <summary>False when the save of this code is itself among the largest.</summary>
    bool MakeRoom(string code)
    {
        database.Execute(
            """
            DELETE FROM transfers WHERE code IN (SELECT code FROM
                (SELECT code, sum(length(data)) OVER (ORDER BY length(data), code) AS size_so_far FROM transfers) WHERE size_so_far > ?1)
            """,
            MostStored);
        return database.Exists("SELECT 1 FROM transfers WHERE code = ?1", code);
    }

    /// <summary>The stored proof of the transfer that the caller names, and its key, if he knows its password.</summary>
    async Task<(byte[] Proof, PasswordKey Key)> Unlock(AccountCall call)
    {
        // Devices cost nothing and addresses little, so the tries at one code are counted as well.
        string[] guesser = [await database.Transact(() => devices.SignedIn(call)), CodeOf(call)];
        if (!guesses.TryTake(call.Address, guesser)) throw new AccountRefusal(AccountError.OVER_RATE_LIMIT);
        var proof = await database.Transact(() => database.First(
            row => row.Bytes("password_hash"),
            "SELECT password_hash FROM transfers WHERE code = ?1 AND expires_at > ?2", CodeOf(call), call.Now))
            ?? throw new AccountRefusal(AccountError.FILE_NOT_EXIST);
        var key = PasswordKey.Find(call.Records.Text("Password"), proof) ?? throw new AccountRefusal(AccountError.INVALID_PASSWORD);
        guesses.GiveBack(call.Address, guesser);
        return (proof, key);
    }
}
