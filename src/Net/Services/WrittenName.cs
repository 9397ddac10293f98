using System.Globalization;

namespace Velmor.Net.Services;

/// <summary>A name as a player of this game can have written it. Other programs can send anything in its place.</summary>
public static class WrittenName
{
    /// <summary>The most letters that the game lets anybody write.</summary>
    public const int MostLetters = 7;

    /// <summary>What stands for a letter that no keyboard of the game has, and its fonts may lack.</summary>
    const char Foreign = '□';

    /// <summary>The name in letters that every game can show, and no longer than its keyboards allow.</summary>
    public static string Clean(string? name)
    {
        // Nearly all names are clean, and lists ask again and again.
        if (name is null or "") return "";
        if (name.Length <= MostLetters && name.All(IsKnown)) return name;
        return string.Concat(name.Where(IsVisible).Take(MostLetters).Select(static letter => IsKnown(letter) ? letter : Foreign));
    }

    static bool IsKnown(char letter) => letter is
        >= ' ' and <= '~' or >= '¡' and <= 'ÿ' and not '\u00AD' or 'Œ' or 'œ' or '‹' or '›' or '’' or '”'
        or '\u3000' or '、' or '。' or >= '「' and <= '』' or >= 'ぁ' and <= 'ん' or '゛' or '゜' or >= 'ァ' and <= 'ヴ' or '・' or 'ー'
        or >= '！' and <= '～' or '￥' or '★' or '♪' or '■' or Foreign;

    /// <summary>Not one that breaks lines, turns the direction of writing, or adds to the letter before it.</summary>
    static bool IsVisible(char letter) => char.GetUnicodeCategory(letter) is not (
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark) && !char.IsLowSurrogate(letter);
}
