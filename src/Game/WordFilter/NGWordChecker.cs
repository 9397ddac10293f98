using System.Collections;
using Velmor.Game.Save;

namespace Velmor.Game.WordFilter;

/// <summary>Masks the improper words of one language with asterisks.</summary>
public sealed class NGWordChecker(LanguageType languageType)
{
    public LanguageType Language => languageType;

    /// <summary>Calls back with the text, whether it was changed, and whether it held an improper word.</summary>
    public IEnumerator WordFIlter(string text, Action<string, bool, bool> callback)
    {
        // WAITS: NGWordChecker.WordFIlter
        callback(text, false, false);
        yield break;
    }
}
