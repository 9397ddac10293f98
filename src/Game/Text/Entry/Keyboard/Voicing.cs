/*
 * Replaces a kana and the mark after it by a single character, and can take the mark off again.
 * Before and After strings are paired by position, so both must keep the same length and order.
 */
namespace Velmor.Game.Text;

/// <summary>Joins kana with the voiced or semi-voiced mark that follows them.</summary>
static class Voicing
{
    const char sonantMark = '゛';
    const string sonantMarkStrBefore = "かきくけこさしすせそたちつてとはひふへほウカキクケコサシスセソタチツテトハヒフヘホ";
    const string sonantMarkStrAfter = "がぎぐげござじずぜぞだぢづでどばびぶべぼヴガギグゲゴザジズゼゾダヂヅデドバビブベボ";

    /// <summary>The degree sign stands for the semi-voiced mark.</summary>
    const char pSoundSonantMark = '°';
    const string pSoundSonantMarkStrBefore = "はひふへほハヒフヘホ";
    const string pSoundSonantMarkStrAfter = "ぱぴぷぺぽパピプペポ";

    internal static bool IsMark(char c) => c is sonantMark or pSoundSonantMark;

    /// <summary>
    /// Joined in the same order, the strings share one index: 'ぱ' is found at 41, where 'は' stands.
    /// </summary>
    internal static char WithoutMark(char c) =>
        (sonantMarkStrAfter + pSoundSonantMarkStrAfter).IndexOf(c) is >= 0 and var at
            ? (sonantMarkStrBefore + pSoundSonantMarkStrBefore)[at]
            : c;

    internal static string ConvertSonantMark(string str)
    {
        str = Join(str, sonantMark, sonantMarkStrBefore, sonantMarkStrAfter);
        return Join(str, pSoundSonantMark, pSoundSonantMarkStrBefore, pSoundSonantMarkStrAfter);
    }

    /// <summary>
    /// "か゛" becomes "が", one character shorter; a mark after anything else stays in the text.
    /// </summary>
    static string Join(string text, char mark, string before, string after)
    {
        for (var i = 0; i < before.Length; i++) text = text.Replace($"{before[i]}{mark}", $"{after[i]}");
        return text;
    }
}
