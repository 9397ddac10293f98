using Microsoft.Data.Sqlite;
using SQLitePCL;
using static SQLitePCL.raw;

namespace Velmor.Server.Common;

/// <summary>
/// One query, compiled once and run many times. It calls SQLite's own functions: a command and a reader for each run would cost
/// the database's thread more than the queries do.
/// </summary>
sealed class Statement : IDisposable
{
    readonly sqlite3 database;
    readonly sqlite3_stmt handle;
    readonly Dictionary<string, int> columns = [];

    public Statement(sqlite3 database, string sql)
    {
        this.database = database;
        Check(sqlite3_prepare_v2(database, sql, out handle));
        for (var place = 0; place < sqlite3_column_count(handle); place++)
            columns.TryAdd(sqlite3_column_name(handle, place).utf8_to_string(), place);
    }

    /// <summary>Begins a run with these values for ?1, ?2 and so on. Disposing of the answer ends it.</summary>
    public Running Start(ReadOnlySpan<object?> values)
    {
        if (values.Length != sqlite3_bind_parameter_count(handle)) throw new ArgumentException("The values don't fit the query");
        for (var i = 0; i < values.Length; i++) Check(Bind(i + 1, values[i]));
        return new(this);
    }

    public void Dispose() => handle.Dispose();

    int Bind(int place, object? value) => value switch
    {
        null => sqlite3_bind_null(handle, place),
        long number => sqlite3_bind_int64(handle, place, number),
        int number => sqlite3_bind_int(handle, place, number),
        bool isTrue => sqlite3_bind_int(handle, place, isTrue ? 1 : 0),
        string text => sqlite3_bind_text(handle, place, text),
        byte[] bytes => sqlite3_bind_blob(handle, place, bytes),
        _ => throw new ArgumentException($"A {value.GetType()} can't be stored"),
    };

    int Check(int result)
    {
        SqliteException.ThrowExceptionForRC(result, database);
        return result;
    }

    public readonly struct Running(Statement statement) : IDisposable
    {
        public Row Row => new(statement.handle, statement.columns);

        /// <summary>Goes to the next row; false when there is none. The first step makes all changes.</summary>
        public bool Step() => statement.Check(sqlite3_step(statement.handle)) == SQLITE_ROW;

        public void Dispose() => sqlite3_reset(statement.handle);
    }
}
