using System.Text.RegularExpressions;

namespace Velmor.ContentBuilder;

/// <summary>"name: value" in a template. The value stands behind the colon, or on the deeper lines below.</summary>
public sealed partial record Field(string Name, string Value, SourceLine Line)
{
    public IReadOnlyList<SourceLine> Below => Value.Length == 0 ? Line.Children : [];

    /// <summary>The field on a line of its own; null when the line is something else.</summary>
    public static Field? Of(SourceLine line) => Parse(line.Text, line);

    /// <summary>The field on a line that has to be one.</summary>
    public static Field Read(SourceLine line) => Of(line) ?? throw line.Error($"\"{line.Text}\" should be \"name: value\"");

    /// <summary>Several fields on one line, with commas between them.</summary>
    public static IEnumerable<Field> Inline(string text, SourceLine line) =>
        Split(text, line).Select(part => Parse(part, line) ?? throw line.Error($"\"{part}\" should be \"name: value\""));

    /// <summary>Parts with commas between them; commas in quotes and brackets don't count.</summary>
    public static IEnumerable<string> Split(string text, SourceLine line)
    {
        var (begin, depth, quoted) = (0, 0, false);
        var parts = new List<string>();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '"' && (i == 0 || text[i - 1] != '\\')) quoted = !quoted;
            if (quoted) continue;
            if (text[i] is '[' or '{') depth++;
            if (text[i] is ']' or '}') depth--;
            if (text[i] != ',' || depth != 0) continue;
            parts.Add(text[begin..i].Trim());
            begin = i + 1;
        }
        if (quoted || depth != 0) throw line.Error(quoted ? "a quote is not closed" : "brackets don't match");
        if (text[begin..].Trim() is { Length: > 0 } last) parts.Add(last);
        return parts;
    }

    static Field? Parse(string text, SourceLine line) =>
        Pattern().Match(text) is { Success: true } match ? new(match.Groups[1].Value, match.Groups[2].Value, line) : null;

    [GeneratedRegex(@"^([A-Za-z_]\w*):(?:\s+(.*))?$")]
    private static partial Regex Pattern();
}
