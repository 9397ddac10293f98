using System.Globalization;

namespace Velmor.Desktop.Drive;

/// <summary>A line of a file that plays the game: a command and its arguments.</summary>
public readonly record struct DriveLine(string Command, string[] Arguments)
{
    /// <summary>Null for an empty line or a comment.</summary>
    public static DriveLine? Read(string text)
    {
        var words = text.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        return words.Length == 0 ? null : new DriveLine(words[0], words[1..]);
    }

    public string Text(int at, string meaning) =>
        at < Arguments.Length ? Arguments[at] : throw new DriveException($"'{Command}' lacks {meaning}");

    public int Number(int at, string meaning) =>
        int.TryParse(Text(at, meaning), CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new DriveException($"'{Command}' wants a whole number for {meaning}, not '{Arguments[at]}'");
}
