using System.Text;

namespace Velmor.Boundary.Core;

/// <summary>The character of each Shift-JIS code, the same on every machine.</summary>
public static class ToUnicode
{
    /// <summary>What an undefined pair of bytes reads as.</summary>
    internal const char Undefined = '\u30FB';

    /// <summary>65,536 characters, indexed by first byte + 256 × second byte.</summary>
    internal static readonly char[] unicodeTable = Build();

    /// <summary>The character of a code: its first byte low, its second byte high.</summary>
    public static char GetCode(ushort sjisCode) => unicodeTable[sjisCode];

    internal static bool IsLeadByte(int first) => first is >= 0x81 and <= 0x9F or >= 0xE0 and <= 0xFC;

    static char[] Build()
    {
        var codePage = CodePagesEncodingProvider.Instance.GetEncoding(932)!;
        var table = new char[0x10000];
        Span<char> character = stackalloc char[2];
        for (int code = 0; code < table.Length; code++)
        {
            int first = code & 0xFF, second = code >> 8;
            if (IsLeadByte(first))
                table[code] = codePage.GetChars([(byte)first, (byte)second], character) == 1 ? character[0] : Undefined;
            else
                table[code] = SingleByte(first);
        }
        return table;
    }

    // The second byte does not matter here: whoever writes such a character puts a zero there.
    static char SingleByte(int first) => first switch
    {
        <= 0x80 => (char)first,
        0xA0 => '\uF8F0',
        >= 0xFD => (char)(0xF8F1 + first - 0xFD),
        _ => (char)(0xFF61 + first - 0xA1), // half-width katakana
    };
}
