/*
 * Looks for one letter anywhere in a text, so "7a" passes while "77" and an empty text fail; kana
 * count only in Japanese.
 */
namespace Velmor.Game.Text;

/// <summary>A name needs at least one letter.</summary>
static class LetterCheck
{
    /// <param name="isJapanese">Lets kana count as letters.</param>
    internal static bool IsStringCheck(string s, bool isJapanese) =>
        s.Any(c => IsUpperLatin(c) || IsLowerLatin(c) || (isJapanese && (IsHiragana(c) || IsFullwidthKatakana(c))));

    static bool IsHiragana(char c) => c is (>= '\u3041' and <= '\u30A0') or 'ー';

    /// <summary>
    /// The second range holds the small kana extensions, such as 'ㇰ', which lie apart from the main
    /// block.
    /// </summary>
    static bool IsFullwidthKatakana(char c) => c is (>= '\u30A0' and <= '\u30FF') or (>= '\u31F0' and <= '\u31FF');

    static bool IsUpperLatin(char c) => c is (>= 'A' and <= 'Z') or (>= 'Ａ' and <= 'Ｚ') || "ÀÁÂÃÄŒÆÇÈÉÊËÌÍÎÏÑÒÓÔÖÙÚÛÜß".Contains(c);

    static bool IsLowerLatin(char c) => c is (>= 'a' and <= 'z') or (>= 'ａ' and <= 'ｚ') || "ßàáâäœæçèéêëìíîïñòóôöùúûü".Contains(c);
}
