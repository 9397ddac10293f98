using System.Collections;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.WordFilter;

/// <summary>
/// Masks the improper words of one language with asterisks. The text is taken as it is: capitals and accents hide a word.
/// </summary>
public sealed class NGWordChecker(LanguageType languageType)
{
    const char REPLACE_TEXT = '*';

    /// <summary>Spanish names are never masked.</summary>
    WordTables Tables => languageType == LanguageType.SP ? WordTables.None : WordTables.Of(languageType);

    public static bool IsReplaced(string checkText) => !checkText.AsSpan().ContainsAnyExcept(REPLACE_TEXT);

    /// <summary>Masks a text that is one of the words. Like the other steps it calls back with the text, and whether it has hit.</summary>
    public static void CheckMatch(string checkText, string[]? wordList, Action<string, bool> callback) =>
        Mask(checkText, wordList, static (text, word) => text == word ? MaskOf(word) : text, callback);

    public static void CheckBegin(string checkText, string[]? wordList, Action<string, bool> callback) => Mask(
        checkText, wordList,
        static (text, word) => text.StartsWith(word, StringComparison.Ordinal) ? MaskOf(word) + text[word.Length..] : text, callback);

    public static void CheckContain(string checkText, string[]? wordList, Action<string, bool> callback) =>
        Mask(checkText, wordList, static (text, word) => text.Replace(word, MaskOf(word), StringComparison.Ordinal), callback);

    public string[]? GetMatchWord() => Words(static tables => tables.match);

    public string[]? GetBeginWord() => Words(static tables => tables.begin);

    public string[]? GetContainWord() => Words(static tables => tables.contain);

    /// <summary>Calls back with the masked text and whether it was changed. It never calls a text bad: a masked one can be used.</summary>
    public IEnumerator WordFIlter(string text, Action<string, bool, bool> callback)
    {
        var filteredText = text;
        if (!string.IsNullOrEmpty(text))
        {
            CheckMatch(filteredText, GetMatchWord(), Report);
            CheckBegin(filteredText, GetBeginWord(), Report);
            CheckContain(filteredText, GetContainWord(), Report);
        }
        callback(filteredText, filteredText != text, false);
        yield break;

        void Report(string masked, bool hit)
        {
            filteredText = masked;
            if (hit) Current.Log.Info($"filtered text: {masked}");
        }
    }

    static string MaskOf(string word) => new(REPLACE_TEXT, word.Length);

    static void Mask(string text, string[]? words, Func<string, string, string> mask, Action<string, bool> callback)
    {
        var masked = (words ?? []).Aggregate(text, mask);
        callback(masked, masked != text);
    }

    string[]? Words(Func<WordTables, string[]?> kind) =>
        languageType == LanguageType.JP ? [.. kind(WordTables.Hiragana)!, .. kind(Tables)!] : kind(Tables);
}
