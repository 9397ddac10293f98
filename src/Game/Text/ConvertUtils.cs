using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Velmor.Boundary.Core;
using Velmor.Game.Foundation;

namespace Velmor.Game.Text;

/// <summary>
/// Turns the core's byte strings into text and back: Shift-JIS while the text language is Japanese, Windows-1252 otherwise.
/// </summary>
public static unsafe class ConvertUtils
{
    // ASCII from the blank on, in the width of Japanese letters.
    const string FullWidth =
        "　！”＃＄％＆’（）＊＋，－．／０１２３４５６７８９：；＜＝＞？＠ＡＢＣＤＥＦＧＨＩＪＫＬＭＮＯＰＱＲＳＴＵＶＷＸＹＺ［￥］＾＿　ａｂｃｄｅｆｇｈｉｊｋｌｍｎｏｐｑｒｓｔｕｖｗｘｙｚ｛｜｝～　";

    public static string SJISToUnicode(ReadOnlySpan<byte> bytes, bool isNullEnd) => ToEncoding.SJIS2Unicode(bytes, isNullEnd);

    public static string SJISToUnicode(nint ptr, int size, bool isNullEnd) => ToEncoding.SJIS2Unicode(Bytes(ptr, size), isNullEnd);

    /// <summary>Reads up to the first zero byte.</summary>
    public static string SJISStringToUnicode(ReadOnlySpan<byte> bytes) => ToEncoding.SJIS2Unicode(bytes, isNullEnd: true);

    /// <summary>Reads up to the first zero byte.</summary>
    public static string SJISStringToUnicode(nint ptr) => SJISStringToUnicode(Terminated(ptr));

    /// <summary>The one character of the two bytes there.</summary>
    public static string SJISCharacterToUnicodeCharacter(nint ptr) => $"{ToUnicode.GetCode(*(ushort*)ptr)}";

    /// <summary>Reads up to the first zero byte, each byte as the character of the same number.</summary>
    public static string LatinString2Unicode(nint ptr) => Encoding.Latin1.GetString(Terminated(ptr));

    public static string LatinCharacterToUnicodeCharacter(nint ptr) => Encoding.Latin1.GetString(Bytes(ptr, 1));

    public static string Latin2Unicode(ReadOnlySpan<byte> bytes) => ToEncoding.Latin2Unicode(bytes);

    /// <summary>Without a size reads up to the first zero byte.</summary>
    public static string LatinToUnicode(nint ptr, int size) => ToEncoding.Latin2Unicode(size > 0 ? Bytes(ptr, size) : Terminated(ptr));

    /// <summary>Writes what fits, without a closing zero, and answers the number of bytes.</summary>
    public static int UnicodeToSJIS(string unicode, Span<byte> bytes)
    {
        int length = ToEncoding.Unicode2SJIS(unicode, bytes, out char? cut);
        if (cut != null)
            Current.Log.Warning($"{unicode}, {cut}をSJISに変換する出力先のメモリサイズが不足しています。SJIS文字列を切り捨てます。 length = {bytes.Length}");
        return length;
    }

    /// <summary>Writes what fits, without a closing zero, and answers the number of bytes.</summary>
    public static int UnicodeToLatin(string unicode, Span<byte> bytes) => ToEncoding.Unicode2Latin(unicode, bytes);

    /// <summary>Reads in the encoding of the text language.</summary>
    public static string SJISandLATIN_stringAutoConvert(nint p, int len) =>
        LanguageManager.IsJapanese ? SJISToUnicode(p, len, isNullEnd: false) : LatinToUnicode(p, len);

    /// <summary>The full-width form of a character from the blank to U+007F.</summary>
    public static char AsciiToMulti(char c) => FullWidth[c - ' '];

    public static string CapitalizeFirstLetter(string text) => text.Length == 0 ? text : char.ToUpperInvariant(text[0]) + text[1..];

    public static string CapitalizeAllWords(string text) => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(text);

    static ReadOnlySpan<byte> Bytes(nint ptr, int size) => new((void*)ptr, Math.Max(size, 0));

    static ReadOnlySpan<byte> Terminated(nint ptr) => MemoryMarshal.CreateReadOnlySpanFromNullTerminated((byte*)ptr);
}
