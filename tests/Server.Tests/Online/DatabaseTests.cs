using Microsoft.Data.Sqlite;
using Velmor.Server.Common;

namespace Velmor.Server.Tests.Online;

public sealed class DatabaseTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");
    readonly Database database;

    public DatabaseTests() => database = new(
        Path.Combine(folder.FullName, "test.db"), "CREATE TABLE notes (text TEXT NOT NULL UNIQUE)", TimeProvider.System);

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

    [Theory]
    [InlineData(0)] // the header
    [InlineData(3 * 4096)] // a page of a table
    public async Task A_damaged_file_is_named_with_what_to_do(int place)
    {
        await database.Transact(() => Enumerable.Range(0, 3000).Sum(number => Add($"{number}")));
        database.Dispose();
        var file = Path.Combine(folder.FullName, "test.db");
        using (var stream = File.OpenWrite(file))
        {
            stream.Position = place;
            stream.Write(new byte[2000]);
        }
        var failure = Assert.Throws<IOException>(() => new Database(file, "", TimeProvider.System));
        Assert.Contains($"{file} is damaged: please", failure.Message);
    }

    int Add(string text) => database.Execute("INSERT INTO notes VALUES (?1)", text);
}
