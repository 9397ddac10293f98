using SQLitePCL;
using static SQLitePCL.raw;

namespace Velmor.Server.Common;

/// <summary>The row at which a query stands. What is null reads as 0 or as empty.</summary>
readonly struct Row(sqlite3_stmt query, Dictionary<string, int> columns)
{
    /// <summary>The first column; null unless it is a number.</summary>
    public long? FirstNumber => sqlite3_column_type(query, 0) == SQLITE_INTEGER ? sqlite3_column_int64(query, 0) : null;

    public long Long(string column) => sqlite3_column_int64(query, columns[column]);

    public int Int(string column) => (int)Long(column);

    public string Text(string column) => System.Text.Encoding.UTF8.GetString(sqlite3_column_blob(query, columns[column]));

    public byte[] Bytes(string column) => sqlite3_column_blob(query, columns[column]).ToArray();
}
