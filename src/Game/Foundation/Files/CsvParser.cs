using System.Globalization;

namespace Velmor.Game.Foundation;

/// <summary>A row that is filled field by field.</summary>
public interface IStringAdditionable
{
    /// <summary>Takes a field; the first has the number 0.</summary>
    void Add(int idx, string value);
}

/// <summary>Turns lines of fields with commas between them into rows. Of two rows with the same key the first one counts.</summary>
public static class CsvParser<U> where U : IStringAdditionable, new()
{
    /// <summary>Rows by their first field.</summary>
    public static Dictionary<string, U> Parse(string text)
    {
        var rows = new Dictionary<string, U>();
        foreach (var fields in Lines(text))
            if (fields[0].Length > 0 && !rows.ContainsKey(fields[0])) rows.Add(fields[0], Row(fields));
        return rows;
    }

    public static Dictionary<string, U> ParseFromFile(string path) => Parse(VelmorFile.ReadText(path));

    /// <summary>Rows by the whole number in one of their fields, below a headline.</summary>
    public static Dictionary<int, U> ParseUICSV(string text, int idx)
    {
        var rows = new Dictionary<int, U>();
        foreach (var fields in Lines(text).Skip(1))
        {
            if (fields[idx].Length == 0) continue;
            var key = int.Parse(fields[idx], CultureInfo.InvariantCulture);
            if (!rows.ContainsKey(key)) rows.Add(key, Row(fields));
        }
        return rows;
    }

    static IEnumerable<string[]> Lines(string text)
    {
        using var reader = new StringReader(text);
        while (reader.ReadLine() is { } line)
            if (line.Length > 0) yield return line.Split(',');
    }

    static U Row(string[] fields)
    {
        var row = new U();
        for (var i = 0; i < fields.Length; i++) row.Add(i, fields[i]);
        return row;
    }
}
