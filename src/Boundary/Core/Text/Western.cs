using System.Text;

namespace Velmor.Boundary.Core;

/// <summary>The core's texts in all other languages: Windows-1252, where the byte 0xB1 reads as a dash.</summary>
public static class Western
{
    const char EmDash = '\u2014';

    static readonly Encoding codePage = CodePagesEncodingProvider.Instance.GetEncoding(1252)!;

    /// <summary>Reads all bytes.</summary>
    public static string Decode(ReadOnlySpan<byte> bytes) => codePage.GetString(bytes).Replace('±', EmDash);

    /// <summary>Writes as much of the text as there is room for, without a final zero, and answers the number of bytes.</summary>
    public static int Encode(ReadOnlySpan<char> text, Span<byte> bytes)
    {
        text = text[..Math.Min(text.Length, bytes.Length)];
        return codePage.GetBytes(text, bytes);
    }
}
