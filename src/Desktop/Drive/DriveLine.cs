using System.Globalization;
using System.Text.RegularExpressions;

namespace Velmor.Desktop.Drive;

/// <summary>A line of a file that plays the game: a command and its arguments. Quotes keep spaces.</summary>
public readonly partial record struct DriveLine(string Command, string[] Arguments)
{
    /// <summary>Null for an empty line or a comment.</summary>
    public static DriveLine? Read(string text)
    {
        var words = Word().Matches(text).Select(m => m.Value).TakeWhile(w => w[0] != '#').Select(w => w.Replace("\"", "")).ToArray();
        return words.Length == 0 ? null : new DriveLine(words[0], words[1..]);
    }

    public string Text(int at, string meaning) =>
        at < Arguments.Length ? Arguments[at] : throw new DriveException($"'{Command}' lacks {meaning}");

    /// <summary>All arguments as one text.</summary>
    public string Rest(string meaning) => string.Join(' ', [Text(0, meaning), .. Arguments[1..]]);

    /// <summary>The arguments from this one on, as a line of their own.</summary>
    public DriveLine From(int at) => new(Text(at, "a line"), Arguments[(at + 1)..]);

    public int Number(int at, string meaning) =>
        int.TryParse(Text(at, meaning), CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new DriveException($"'{Command}' wants a whole number for {meaning}, not '{Arguments[at]}'");

    /// <summary>Whether a word that may be left out is there.</summary>
    public bool Has(int at, string word) =>
        at < Arguments.Length
        && (Arguments[at] == word ? true : throw new DriveException($"'{Command}' takes '{word}' here, not '{Arguments[at]}'"));

    [GeneratedRegex("""(?:"[^"]*"|\S)+""")]
    private static partial Regex Word();
}
