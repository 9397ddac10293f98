using System.Text.RegularExpressions;

namespace Velmor.ContentBuilder;

/// <summary>The texts of one table in all languages: an id a block, a language a line.</summary>
public sealed partial class TextTable
{
    /// <summary>The languages in which every text has to be there.</summary>
    public static readonly IReadOnlyList<string> Languages = ["jp", "us", "fr", "gr", "it", "sp"];

    readonly SortedDictionary<int, Dictionary<string, string>> texts = [];

    TextTable() { }

    public IEnumerable<int> Ids => texts.Keys;

    public string Get(int id, string language) => texts[id][language];

    /// <param name="file">"texts/menu.txt": its ids are numbers, or names of the enumeration MenuText.</param>
    public static TextTable Parse(string file, string source)
    {
        var table = new TextTable();
        table.Add(file, source);
        return table;
    }

    /// <summary>The table that a file belongs to: "menu" for "texts/menu.txt" and for "texts/menu/shop.txt".</summary>
    internal static string NameOf(string file) => Path.GetFileNameWithoutExtension(file.Split('/')[1]);

    /// <summary>The enumeration that names the ids of a table, if there is one.</summary>
    internal static Type? IdsOf(string file) => TypeNames.FindEnumeration($"{NameOf(file)}Text");

    /// <summary>One table from all its source files.</summary>
    internal static TextTable Read(Maker maker, IEnumerable<string> files)
    {
        var table = new TextTable();
        foreach (var file in files)
        {
            table.Add(file, maker.ReadText(file));
            // The table holds the numbers behind the names of its ids and name marks.
            foreach (var names in new[] { IdsOf(file), TypeNames.FindEnumeration("NameType") }.OfType<Type>())
                maker.StateOf(Fingerprints.InputOf(names));
        }
        return table;
    }

    void Add(string file, string source)
    {
        var ids = IdsOf(file);
        foreach (var line in SourceLine.Parse(file, source))
            if (!texts.TryAdd(Id(line, ids), Read(line))) throw line.Error($"{line.Text} is there twice");
    }

    static int Id(SourceLine line, Type? ids)
    {
        if (int.TryParse(line.Text, out var number))
            return number is >= 0 and <= short.MaxValue ? number : throw line.Error($"{number} is no id");
        if (ids is null) throw line.Error($"\"{line.Text}\" should be a number: this table has no names");
        if (!Enum.TryParse(ids, line.Text, out var member)) throw line.Error($"{ids.Name} has no {line.Text}");
        return (int)Convert.ToInt64(member);
    }

    static Dictionary<string, string> Read(SourceLine line)
    {
        if (line.Children is [var only] && Field.Of(only) is { Name: "all" } same)
            return Languages.ToDictionary(language => language, _ => Names(ValueParser.Text(same.Value, only), only));
        var texts = new Dictionary<string, string>();
        foreach (var below in line.Children)
        {
            if (Field.Of(below) is not { } field || !Languages.Contains(field.Name))
                throw below.Error($"\"{below.Text}\" should begin with {string.Join(", ", Languages)}");
            var text = Names(Typesetting.Set(ValueParser.Text(field.Value, below), field.Name), below);
            if (!texts.TryAdd(field.Name, text)) throw below.Error($"{field.Name} is there twice");
        }
        // With their colon, as "it" would pass for a word.
        var missing = Languages.Where(l => !texts.ContainsKey(l)).Select(l => $"\"{l}:\"").ToList();
        return missing.Count == 0 ? texts : throw line.Error($"{line.Text} lacks {string.Join(", ", missing)}");
    }

    /// <summary>"{PlayerName}" or "{ItemName 3}" becomes the mark for which the game puts in that name.</summary>
    static string Names(string text, SourceLine line) => NameMark().Replace(text, match =>
    {
        var kinds = TypeNames.Enumeration("NameType", line);
        if (!Enum.TryParse(kinds, match.Groups[1].Value, out var kind))
            throw line.Error($"{match.Value}: there is no such name; there are {string.Join(", ", Enum.GetNames(kinds))}");
        var index = match.Groups[2].Success ? int.Parse(match.Groups[2].Value) : 0;
        return $"\uE000{(char)(Convert.ToInt32(kind) | index << 8)}";
    });

    [GeneratedRegex(@"\{([A-Za-z]\w*)(?: (\d{1,3}))?\}")]
    private static partial Regex NameMark();
}
