using System.Diagnostics.CodeAnalysis;
using Microsoft.Data.Sqlite;

namespace Velmor.Server.Common;

/// <summary>
/// One SQLite file, used by one transaction at a time. Values are always bound to the parameters ?1, ?2 and so on, never
/// written into a query.
/// </summary>
sealed class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];
    readonly SemaphoreSlim turn = new(1);

    public Database(string file, string schema)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
        // A commit has reached the operating system when it returns, so it outlasts the end of this process.
        Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON;");
        Execute(schema);
    }

    /// <summary>Does work whole or, when it throws, not at all. The other methods are for use inside it.</summary>
    public async Task<T> Transact<T>(Func<T> work)
    {
        await turn.WaitAsync();
        var isOpen = false;
        try
        {
            Execute("BEGIN IMMEDIATE");
            isOpen = true;
            var result = work();
            Execute("COMMIT");
            isOpen = false;
            return result;
        }
        finally
        {
            End(isOpen);
        }
    }

    /// <summary>Answers how many rows were changed.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values) => Bind(sql, values).ExecuteNonQuery();

    /// <summary>The first column of the first row; null without one.</summary>
    public long? Number(string sql, params ReadOnlySpan<object?> values) => Bind(sql, values).ExecuteScalar() as long?;

    public bool Exists(string sql, params ReadOnlySpan<object?> values) => Bind(sql, values).ExecuteScalar() is not null;

    public List<T> List<T>(Func<Row, T> read, string sql, params ReadOnlySpan<object?> values)
    {
        using var reader = Bind(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(new Row(reader)));
        return rows;
    }

    public T? First<T>(Func<Row, T> read, string sql, params ReadOnlySpan<object?> values) where T : class =>
        List(read, sql, values).FirstOrDefault();

    public void Dispose()
    {
        turn.Wait();
        foreach (var command in prepared.Values) command.Dispose();
        connection.Dispose();
        turn.Release();
    }

    void End(bool isOpen)
    {
        try
        {
            if (isOpen) Execute("ROLLBACK");
        }
        finally
        {
            turn.Release();
        }
    }

    [SuppressMessage("Security", "CA2100", Justification = "Queries are constants of this program; values are bound.")]
    SqliteCommand Bind(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            prepared[sql] = command = new SqliteCommand(sql, connection);
            for (var i = 1; i <= values.Length; i++) command.Parameters.Add(new SqliteParameter($"?{i}", null));
        }
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}

/// <summary>The row at which a query stands. What is null reads as 0 or as empty.</summary>
readonly struct Row(SqliteDataReader reader)
{
    public long Long(string column) => reader[column] as long? ?? 0;

    public int Int(string column) => (int)Long(column);

    public string Text(string column) => reader[column] as string ?? "";

    public byte[] Bytes(string column) => reader[column] as byte[] ?? [];
}
