using System.Text;

namespace Velmor.Orvel.Tables;

/// <summary>The byte encodings of the texts that the core hands out: Shift-JIS for Japanese, Windows-1252 for all others.</summary>
static class TextCode
{
    const int Japanese = 1;

    static readonly Encoding ShiftJis = CodePagesEncodingProvider.Instance.GetEncoding(932)!;
    static readonly Encoding Latin = CodePagesEncodingProvider.Instance.GetEncoding(1252)!;

    public static bool IsJapanese(int language) => language == Japanese;

    // The client shows the byte of the plus-minus sign as a long dash.
    public static byte[] Encode(string text, int language) =>
        IsJapanese(language) ? ShiftJis.GetBytes(text) : Latin.GetBytes(text.Replace('\u2014', '\u00B1'));

    /// <summary>Log lines are Shift-JIS in every language.</summary>
    public static int EncodeLog(string text, Span<byte> into)
    {
        ShiftJis.GetEncoder().Convert(text, into[..^1], true, out _, out int length, out _);
        into[length] = 0;
        return length;
    }

    /// <summary>Copies a text with its closing zero; what does not fit is left out. Answers the bytes before the zero.</summary>
    public static int Copy(ReadOnlySpan<byte> text, Span<byte> into)
    {
        if (into.IsEmpty)
            return 0;
        int length = Math.Min(text.Length, into.Length - 1);
        text[..length].CopyTo(into);
        into[length] = 0;
        return length;
    }
}
