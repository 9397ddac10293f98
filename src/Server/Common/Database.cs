using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using Microsoft.Data.Sqlite;

namespace Velmor.Server.Common;

/// <summary>
/// One SQLite file, used by one transaction at a time. Values are always bound to the parameters ?1, ?2 and so on, never
/// written into a query.
/// </summary>
sealed class Database : IDisposable
{
    /// <summary>So many transactions that wait together share one commit.</summary>
    const int MostInOneCommit = 64;

    readonly SqliteConnection connection;
    readonly Dictionary<string, Statement> prepared = [];
    readonly BlockingCollection<Transaction> waiting = [];
    readonly Thread worker;

    public Database(string file, string schema)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
        // A commit has reached the operating system when it returns, so it outlasts the end of this process.
        Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON; PRAGMA temp_store = MEMORY;");
        Execute(schema);
        worker = new Thread(Work) { Name = Path.GetFileName(file), IsBackground = true };
        worker.Start();
    }

    /// <summary>Does work whole or, when it throws, not at all. The other methods are for use inside it.</summary>
    public async Task<T> Transact<T>(Func<T> work)
    {
        T result = default!;
        var transaction = new Transaction(() => result = work());
        waiting.Add(transaction);
        await transaction.Ended.Task;
        return result;
    }

    /// <summary>Answers how many rows were changed.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values) => Bind(sql, values).ExecuteNonQuery();

    /// <summary>The first column of the first row; null without one.</summary>
    public long? Number(string sql, params ReadOnlySpan<object?> values) => Bind(sql, values).ExecuteScalar() as long?;

    public bool Exists(string sql, params ReadOnlySpan<object?> values) => Bind(sql, values).ExecuteScalar() is not null;

    public List<T> List<T>(Func<Row, T> read, string sql, params ReadOnlySpan<object?> values)
    {
        using var reader = Bind(sql, values).ExecuteReader();
        var row = new Row(reader, prepared[sql].Columns);
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(row));
        return rows;
    }

    public T? First<T>(Func<Row, T> read, string sql, params ReadOnlySpan<object?> values) where T : class =>
        List(read, sql, values).FirstOrDefault();

    public void Dispose()
    {
        waiting.CompleteAdding();
        worker.Join();
        foreach (var statement in prepared.Values) statement.Command.Dispose();
        connection.Dispose();
    }

    void Work()
    {
        foreach (var first in waiting.GetConsumingEnumerable())
        {
            List<Transaction> batch = [first];
            while (batch.Count < MostInOneCommit && waiting.TryTake(out var next)) batch.Add(next);
            var failure = Commit(batch);
            foreach (var transaction in batch) transaction.End(failure);
        }
    }

    /// <summary>Answers what has made all of them fail, such as a full disk.</summary>
    SqliteException? Commit(List<Transaction> batch)
    {
        try
        {
            Execute("BEGIN IMMEDIATE");
            batch.ForEach(Try);
            Execute("COMMIT");
            return null;
        }
        catch (SqliteException e)
        {
            // After some failures SQLite has rolled back by itself.
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) SQLitePCL.raw.sqlite3_exec(connection.Handle, "ROLLBACK");
            return e;
        }
    }

    void Try(Transaction transaction)
    {
        Execute("SAVEPOINT one");
        try
        {
            transaction.Work();
        }
        catch (Exception e)
        {
            transaction.Failure = e;
            Execute("ROLLBACK TO one");
        }
        Execute("RELEASE one");
    }

    [SuppressMessage("Security", "CA2100", Justification = "Queries are constants of this program; values are bound.")]
    SqliteCommand Bind(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var statement))
        {
            prepared[sql] = statement = new(new SqliteCommand(sql, connection), []);
            for (var i = 1; i <= values.Length; i++) statement.Command.Parameters.Add(new SqliteParameter($"?{i}", null));
        }
        for (var i = 0; i < values.Length; i++) statement.Command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return statement.Command;
    }

    /// <param name="Columns">The places of the columns that have been asked for by name.</param>
    sealed record Statement(SqliteCommand Command, Dictionary<string, int> Columns);

    sealed record Transaction(Action Work)
    {
        public TaskCompletionSource Ended { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public Exception? Failure { get; set; }

        public void End(Exception? failureOfAll)
        {
            if ((Failure ?? failureOfAll) is { } failure) Ended.SetException(failure);
            else Ended.SetResult();
        }
    }
}
