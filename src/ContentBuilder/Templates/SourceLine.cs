namespace Velmor.ContentBuilder;

/// <summary>A line of an indented text with the lines that stand deeper below it.</summary>
public sealed class SourceLine(string file, int number, int indent, string text)
{
    readonly int indent = indent;

    public string Text { get; } = text;

    public List<SourceLine> Children { get; } = [];

    public SourceError Error(string message) => new(file, number, message);

    /// <summary>This line and all below it, with another text in the place of a mark.</summary>
    public SourceLine Replace(string mark, string by)
    {
        var line = new SourceLine(file, number, indent, Text.Replace(mark, by));
        line.Children.AddRange(Children.Select(child => child.Replace(mark, by)));
        return line;
    }

    /// <summary>Reads a text whose structure is its indentation. Lines that begin with # are remarks.</summary>
    public static List<SourceLine> Parse(string file, string text)
    {
        var top = new SourceLine(file, 0, -1, "");
        var open = new Stack<SourceLine>([top]);
        var number = 0;
        foreach (var raw in text.ReplaceLineEndings("\n").Split('\n'))
        {
            number++;
            var content = raw.Trim();
            if (content.Length == 0 || content[0] == '#') continue;
            var line = new SourceLine(file, number, raw.Length - raw.TrimStart().Length, content);
            if (raw[..line.indent].Contains('\t')) throw line.Error("indent with spaces, not with tabs");
            while (open.Peek().indent >= line.indent) open.Pop();
            var siblings = open.Peek().Children;
            if (siblings.Count > 0 && siblings[0].indent != line.indent)
                throw line.Error("stands deeper than its neighbours above, but not below one of them");
            siblings.Add(line);
            open.Push(line);
        }
        return top.Children;
    }
}
