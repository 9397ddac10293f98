using Microsoft.Data.Sqlite;
using Velmor.Server.Common;

namespace Velmor.Server.Tests.Online;

public sealed class DatabaseTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");
    readonly Database database;

    public DatabaseTests() => database = new(Path.Combine(folder.FullName, "test.db"), "CREATE TABLE notes (text TEXT NOT NULL UNIQUE)");

    public void Dispose()
    {
        database.Dispose();
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData("INSERT", new[] { "", "after" })]
    [InlineData("INSERT OR ROLLBACK", new string[0])]
    public async Task Of_transactions_that_share_a_commit_just_those_are_kept_that_were_confirmed(string insert, string[] kept)
    {
        using var started = new ManualResetEventSlim();
        using var allWait = new ManualResetEventSlim();
        _ = database.Transact(() =>
        {
            started.Set();
            return allWait.Wait(Timeout.Infinite);
        });
        started.Wait(TestContext.Current.CancellationToken);
        var before = database.Transact(() => Add(""));
        var failing = database.Transact(() => Add("half") + database.Execute($"{insert} INTO notes VALUES ('')"));
        var after = database.Transact(() => Add("after"));
        allWait.Set();

        await Assert.ThrowsAnyAsync<SqliteException>(() => failing);
        await Record.ExceptionAsync(() => Task.WhenAll(before, after));
        Assert.All([before, after], task => Assert.Equal(kept.Length > 0, task.IsCompletedSuccessfully));
        Assert.Equal(kept, await database.Transact(() => database.List(row => row.Text("text"), "SELECT text FROM notes ORDER BY 1")));
    }

    int Add(string text) => database.Execute("INSERT INTO notes VALUES (?1)", text);
}
