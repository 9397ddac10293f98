using Velmor.Server.Common;

namespace Velmor.Server.Accounts;

/// <summary>
/// Saves on their way, one for each device. Hashing a password is slow on purpose, so it happens between transactions.
/// </summary>
sealed class Transfers(Database database, Devices devices, TimeProvider time)
{
    const int CodeLength = 9;
    const int Lifetime = 30 * 24 * 60 * 60;
    const int Tries = 10;

    readonly Allowance guesses = new(Tries, TimeSpan.FromHours(1), time);
    readonly Allowance uploads = new(Tries, TimeSpan.FromMinutes(10), time);

    public async Task<Records> Upload(AccountCall call)
    {
        var device = await database.Transact(() => devices.SignedIn(call));
        var (data, password) = (call.Records.Bytes("Data"), call.Records.Text("Password"));
        if (password.Length is < 4 or > 12) throw new AccountRefusal(AccountError.INVALID_PASSWORD);
        if (data.Length == 0) throw new AccountRefusal(AccountError.INVALID_DATA);
        if (!uploads.TryTake(device, call.Address.ToString())) throw new AccountRefusal(AccountError.OVER_RATE_LIMIT);
        var hash = Secrets.HashPassword(password);
        return await database.Transact(() =>
        {
            database.Execute("DELETE FROM transfers WHERE expires_at <= ?1", call.Now);
            string code;
            do code = Secrets.NewDigits(CodeLength);
            while (database.Exists("SELECT 1 FROM transfers WHERE code = ?1", code));
            database.Execute("REPLACE INTO transfers VALUES (?1, ?2, ?3, ?4, ?5)", device, code, hash, call.Now + Lifetime, data);
            return new Records().With("Code", code);
        });
    }

    public async Task<Records> Download(AccountCall call)
    {
        var hash = await Unlock(call);
        var data = await database.Transact(() =>
            database.First(
                row => row.Bytes("data"), "SELECT data FROM transfers WHERE code = ?1 AND password_hash = ?2", CodeOf(call), hash));
        return new Records().With("Data", data ?? throw new AccountRefusal(AccountError.FILE_NOT_EXIST));
    }

    public async Task<Records> Delete(AccountCall call)
    {
        var hash = await Unlock(call);
        await database.Transact(() => database.Execute("DELETE FROM transfers WHERE code = ?1 AND password_hash = ?2", CodeOf(call), hash));
        return new Records();
    }

    /// <summary>Digits only: tries are counted under it, and a text like an address would use up that address's tries.</summary>
    static string CodeOf(AccountCall call) =>
        call.Records.Text("Code") is { Length: <= CodeLength } code && code.All(char.IsAsciiDigit)
            ? code
            : throw new AccountRefusal(AccountError.FILE_NOT_EXIST);

    /// <summary>The stored hash of the transfer that the caller names, if he knows its password.</summary>
    async Task<byte[]> Unlock(AccountCall call)
    {
        // Devices cost nothing and addresses little, so the tries at one code are counted as well.
        string[] guesser = [await database.Transact(() => devices.SignedIn(call)), call.Address.ToString(), CodeOf(call)];
        if (!guesses.TryTake(guesser)) throw new AccountRefusal(AccountError.OVER_RATE_LIMIT);
        var hash = await database.Transact(() => database.First(
            row => row.Bytes("password_hash"), "SELECT password_hash FROM transfers WHERE code = ?1 AND expires_at > ?2",
            CodeOf(call), call.Now))
            ?? throw new AccountRefusal(AccountError.FILE_NOT_EXIST);
        if (!Secrets.IsPassword(call.Records.Text("Password"), hash)) throw new AccountRefusal(AccountError.INVALID_PASSWORD);
        guesses.GiveBack(guesser);
        return hash;
    }
}
