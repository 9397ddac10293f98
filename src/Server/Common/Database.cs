using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Velmor.Server.Common;

/// <summary>
/// One SQLite file, used by one transaction at a time. Values are always bound to the parameters ?1, ?2 and so on, never
/// written into a query.
/// </summary>
sealed class Database : IDisposable
{
    /// <summary>So many transactions that wait together share one commit.</summary>
    const int MostInOneCommit = 256;

    /// <summary>Milliseconds to wait for another program that is writing to the file.</summary>
    const int LongestLockWait = 30_000;

    /// <summary>Milliseconds without work after which the log is written into the file, which waits for the disk.</summary>
    const int Lull = 1000;

    /// <summary>
    /// A commit has reached the operating system when it returns, so it outlasts the end of this process. The cache may grow
    /// to 32 MB, and so may the log while there is no lull.
    /// </summary>
    const string Settings = """
        PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON; PRAGMA temp_store = MEMORY;
        PRAGMA cache_size = -32768; PRAGMA wal_autocheckpoint = 8192;
        """;

    readonly ClockWatch clock;
    readonly string[] waits;
    readonly SqliteConnection connection;
    readonly Dictionary<string, Statement> prepared = [];
    readonly BlockingCollection<Transaction> waiting = [];
    readonly Thread worker;

    /// <param name="waits">
    /// Updates that add ?1 seconds to all times by which something is waited for. When the clock is set they go with it.
    /// </param>
    /// <exception cref="IOException">The file is damaged or can't be used; the message says what to do.</exception>
    public Database(string file, string schema, TimeProvider time, params string[] waits)
    {
        clock = new ClockWatch(time);
        this.waits = waits;
        // A killed server leaves its log beside the file, and what SQLite adds to them later it makes like the file.
        foreach (var part in new[] { file, file + "-wal", file + "-shm" })
            if (part == file || File.Exists(part)) OwnersOnly.Open(part, FileMode.OpenOrCreate, FileAccess.Read).Dispose();
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            connection.Open();
            sqlite3_busy_timeout(connection.Handle, LongestLockWait);
            SqliteException.ThrowExceptionForRC(sqlite3_exec(connection.Handle, Settings + schema), connection.Handle);
            if (First(row => row.Text("quick_check"), "PRAGMA quick_check(1)") != "ok") throw new SqliteException("", SQLITE_CORRUPT);
        }
        catch (SqliteException e)
        {
            Close();
            throw new IOException(e.SqliteErrorCode is SQLITE_CORRUPT or SQLITE_NOTADB
                ? $"{file} is damaged: please put a copy of it in its place, or move it away to begin without what it holds."
                : $"{file} can't be used: {e.Message}", e);
        }
        worker = new Thread(Work) { Name = Path.GetFileName(file), IsBackground = true };
        worker.Start();
    }

    /// <summary>After some failures SQLite has rolled back by itself.</summary>
    bool IsInTransaction => sqlite3_get_autocommit(connection.Handle) == 0;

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
    public int Execute(string sql, params ReadOnlySpan<object?> values)
    {
        using var query = Start(sql, values);
        query.Step();
        return sqlite3_changes(connection.Handle);
    }

    /// <summary>The first column of the first row; null without one.</summary>
    public long? Number(string sql, params ReadOnlySpan<object?> values)
    {
        using var query = Start(sql, values);
        return query.Step() ? query.Row.FirstNumber : null;
    }

    public bool Exists(string sql, params ReadOnlySpan<object?> values)
    {
        using var query = Start(sql, values);
        return query.Step();
    }

    public List<T> List<T>(Func<Row, T> read, string sql, params ReadOnlySpan<object?> values)
    {
        using var query = Start(sql, values);
        var rows = new List<T>();
        while (query.Step()) rows.Add(read(query.Row));
        return rows;
    }

    public T? First<T>(Func<Row, T> read, string sql, params ReadOnlySpan<object?> values) where T : class
    {
        using var query = Start(sql, values);
        return query.Step() ? read(query.Row) : null;
    }

    public void Dispose()
    {
        waiting.CompleteAdding();
        worker.Join();
        Close();
    }

    void Close()
    {
        foreach (var statement in prepared.Values) statement.Dispose();
        connection.Dispose();
    }

    void Work()
    {
        while (Next() is { } first)
        {
            List<Transaction> batch = [first];
            while (batch.Count < MostInOneCommit && waiting.TryTake(out var next)) batch.Add(next);
            var failure = Commit(batch);
            // Waking a thread for each answer would take this one from its work.
            ThreadPool.QueueUserWorkItem(_ => batch.ForEach(transaction => transaction.End(failure)));
        }
    }

    /// <summary>Waits for a transaction; null when no more will come.</summary>
    Transaction? Next()
    {
        if (waiting.TryTake(out var next, Lull)) return next;
        // If this fails, the log keeps all and the next lull tries again.
        sqlite3_wal_checkpoint(connection.Handle, "main");
        return waiting.TryTake(out next, Timeout.Infinite) ? next : null;
    }

    /// <summary>Answers what has made all of them fail, such as a full disk.</summary>
    SqliteException? Commit(List<Transaction> batch)
    {
        try
        {
            Execute("BEGIN IMMEDIATE");
            var step = clock.Step;
            foreach (var wait in step == 0 ? [] : waits) Execute(wait, step);
            batch.ForEach(Try);
            Execute("COMMIT");
            clock.Follow(step);
            return null;
        }
        catch (SqliteException e)
        {
            if (IsInTransaction) sqlite3_exec(connection.Handle, "ROLLBACK");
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
        catch (Exception e) when (e is not SqliteException || IsInTransaction)
        {
            transaction.Failure = e;
            Execute("ROLLBACK TO one");
        }
        Execute("RELEASE one");
    }

    Statement.Running Start(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var statement)) prepared[sql] = statement = new(connection.Handle!, sql);
        return statement.Start(values);
    }

    sealed record Transaction(Action Work)
    {
        public TaskCompletionSource Ended { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public Exception? Failure { get; set; }

        public void End(Exception? failureOfAll)
        {
            // A refusal may rest on what an earlier one of the batch has written, and that is gone.
            if ((failureOfAll ?? Failure) is { } failure) Ended.SetException(failure);
            else Ended.SetResult();
        }
    }
}
