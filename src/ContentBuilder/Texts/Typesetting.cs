using System.Text.RegularExpressions;

namespace Velmor.ContentBuilder;

/// <summary>Gives plainly typed texts the signs of a printed page: blanks that never end a line, and curved apostrophes.</summary>
public static partial class Typesetting
{
    const string Fixed = "\u00A0";

    public static string Set(string text, string language) => SetName(language switch
    {
        "fr" => FrenchBlank().Replace(text, Fixed),
        "gr" => BlankBeforeDots().Replace(text, Fixed),
        _ => text,
    });

    /// <summary>For names of the world: there a fixed blank is where a narrow cell ends its line, and "l'" an article.</summary>
    public static string SetName(string text) => Apostrophe().Replace(text, "’");

    [GeneratedRegex(@"(?<=\S) (?=[?!:;»])|(?<=«) ")]
    private static partial Regex FrenchBlank();

    [GeneratedRegex(@"(?<=\S) (?=\.\.\.)")]
    private static partial Regex BlankBeforeDots();

    [GeneratedRegex(@"(?<=\p{L})'(?!;)")]
    private static partial Regex Apostrophe();
}
