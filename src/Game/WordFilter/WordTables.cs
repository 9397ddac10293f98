using Velmor.Game.Save;
using Velmor.Net.Services;

namespace Velmor.Game.WordFilter;

/// <summary>The improper words of one language and script, by how they must stand in a text. A kind that it lacks is null.</summary>
/// <param name="beginend">Rows of a beginning and an end.</param>
/// <param name="begincontain">Rows of a beginning and something that stands anywhere.</param>
sealed record WordTables(string[]? match, string[]? begin, string[]? contain, string[,]? beginend = null, string[,]? begincontain = null)
{
    internal static WordTables None => new(null, null, null);

    internal static WordTables Hiragana => new(NgWordJp.matchHiragana, NgWordJp.beginHiragana, NgWordJp.containHiragana);

    /// <summary>For Japanese, the words in Latin letters.</summary>
    internal static WordTables Of(LanguageType language) => language switch
    {
        LanguageType.JP => new(NgWordJp.matchAlphabets, NgWordJp.beginAlphabets, NgWordJp.containAlphabets),
        LanguageType.US or LanguageType.UK =>
            new(NgWordEn.match, NgWordEn.begin, NgWordEn.contain, NgWordEn.beginend, NgWordEn.begincontain),
        LanguageType.FR => new(NgWordFr.match, NgWordFr.begin, NgWordFr.contain, NgWordFr.beginend, NgWordFr.begincontain),
        LanguageType.GR => new(NgWordGr.match, NgWordGr.begin, NgWordGr.contain, NgWordGr.beginend, NgWordGr.begincontain),
        LanguageType.IT => new(NgWordIt.match, NgWordIt.begin, NgWordIt.contain, NgWordIt.beginend, NgWordIt.begincontain),
        LanguageType.SP => new(NgWordSp.match, NgWordSp.begin, NgWordSp.contain, NgWordSp.beginend, NgWordSp.begincontain),
        _ => None,
    };

    internal bool Finds(string text) => this != None && (
        WorldWords.names.Contains(text)
        || IsCut(text)
        || match?.Contains(text) == true
        || begin?.Any(word => Begins(text, word)) == true
        || Rows(beginend).Any(row => Begins(text, row.First) && text.EndsWith(row.Second, StringComparison.Ordinal))
        || Rows(begincontain).Any(row => Begins(text, row.First) && text.Contains(row.Second, StringComparison.Ordinal))
        || contain?.Any(word => text.Contains(word, StringComparison.Ordinal)) == true);

    /// <summary>A longer word is written as far as it fits into a name.</summary>
    bool IsCut(string text) => text.Length == WrittenName.MostLetters
        && new[] { match, begin, contain }.Any(words => words?.Any(word => Begins(word, text)) == true);

    static bool Begins(string text, string word) => text.StartsWith(word, StringComparison.Ordinal);

    static IEnumerable<(string First, string Second)> Rows(string[,]? table) =>
        Enumerable.Range(0, table?.GetLength(0) ?? 0).Select(row => (table![row, 0], table[row, 1]));
}
