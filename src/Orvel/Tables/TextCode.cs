using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tables;

/// <summary>The bytes of the texts that the core hands out: Shift-JIS for Japanese, Western for all other languages.</summary>
static class TextCode
{
    const int Japanese = 1;

    public static bool IsJapanese(int language) => language == Japanese;

    public static byte[] Encode(string text, int language)
    {
        var bytes = new byte[text.Length * 2];
        var length = IsJapanese(language) ? ToEncoding.Unicode2SJIS(text, bytes, out _) : ToEncoding.Unicode2Latin(text, bytes);
        return bytes[..length];
    }

    /// <summary>Writes a line for the log with its closing zero: Shift-JIS in every language.</summary>
    public static void EncodeLog(string text, Span<byte> into) => into[ToEncoding.Unicode2SJIS(text, into[..^1], out _)] = 0;

    /// <summary>Copies a text with its closing zero; what does not fit is left out. Answers the bytes before the zero.</summary>
    public static int Copy(ReadOnlySpan<byte> text, Span<byte> into)
    {
        if (into.IsEmpty) return 0;
        var length = Math.Min(text.Length, into.Length - 1);
        text[..length].CopyTo(into);
        into[length] = 0;
        return length;
    }
}
