using System.Text;

namespace Velmor.Orvel.Scripts;

/// <summary>
/// Reads the form that scripts and tables share: one statement a line, what belongs to it indented below, and
/// comments that begin with "#".
/// </summary>
static class Outline
{
    public static Line Read(string file, ReadOnlySpan<byte> bytes)
    {
        // Files read from disk carry a zero after their last byte.
        var text = Encoding.UTF8.GetString(bytes.TrimEnd((byte)0)).TrimStart('\uFEFF');
        var root = new Line(file, 1, -1, "");
        var open = new Stack<Line>([root]);
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var content = raw.TrimEnd();
            var statement = content.TrimStart(' ');
            if (statement.Length == 0 || statement[0] == '#') continue;
            if (statement[0] == '\t') throw new SourceError(file, number, "indent with spaces, not tabs");

            var line = new Line(file, number, content.Length - statement.Length, statement);
            while (open.Peek().Indent >= line.Indent) open.Pop();
            var parent = open.Peek();
            if (parent.Below.Count > 0 && parent.Below[0].Indent != line.Indent)
                throw line.Error("this line is indented differently from the lines it stands with");
            parent.Below.Add(line);
            open.Push(line);
        }
        return root;
    }
}
