using Microsoft.Data.Sqlite;

namespace Velmor.Server.Common;

/// <summary>The row at which a query stands. What is null reads as 0 or as empty.</summary>
readonly struct Row(SqliteDataReader reader, Dictionary<string, int> columns)
{
    public long Long(string column) => Value(column) as long? ?? 0;

    public int Int(string column) => (int)Long(column);

    public string Text(string column) => Value(column) as string ?? "";

    public byte[] Bytes(string column) => Value(column) as byte[] ?? [];

    // The reader would look all names up again for each query.
    object Value(string column)
    {
        if (!columns.TryGetValue(column, out var place)) columns[column] = place = reader.GetOrdinal(column);
        return reader.GetValue(place);
    }
}
