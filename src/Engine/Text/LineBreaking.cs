using System.Buffers;

namespace Velmor.Engine;

/// <summary>
/// Says where a line may end. Western words stay whole; Japanese breaks between any two signs, except that some may not
/// begin a line and some may not end it.
/// </summary>
static class LineBreaking
{
    static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "、。，．,.・：；:;！？!?‼⁇⁈⁉…‥゛゜ヽヾゝゞ々ー～〜)]}）］｝〕〉》」』】〙〗”’»%％℃"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶｧｨｩｪｫｯｬｭｮｰ｡､｣･ﾞﾟ");

    static readonly SearchValues<char> NeverLast = SearchValues.Create("([{（［｛〔〈《「『【〘〖“‘«｢$＄￥¥£#＃");

    /// <summary>Whether a line may end between two neighbouring signs.</summary>
    internal static bool IsAllowed(int before, int after)
    {
        if (IsSpace(after)) return false;
        if (IsSpace(before)) return true;
        if (IsOneOf(after, NeverFirst) || IsOneOf(before, NeverLast)) return false;
        if (before is '-' or '/' or '‐' or '–' or '—') return after is not (>= '0' and <= '9');
        return IsIdeographic(before) || IsIdeographic(after);
    }

    static bool IsSpace(int code) => code is ' ' or '\t' or 0x3000 or 0x200B;

    static bool IsOneOf(int code, SearchValues<char> signs) => code <= char.MaxValue && signs.Contains((char)code);

    /// <summary>Kana, kanji, full-width forms, and sprites, which have no code.</summary>
    static bool IsIdeographic(int code) => code is 0 or >= 0x2E80 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFE30 and <= 0xFE4F
        or >= 0xFF00 and <= 0xFFEF or >= 0x20000 and <= 0x3FFFF;
}
