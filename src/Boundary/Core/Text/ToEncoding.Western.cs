using System.Text;

namespace Velmor.Boundary.Core;

/// <summary>
/// Turns the bytes of the core's texts into characters and back. In all languages but Japanese they are Windows-1252, where the
/// byte 0xB1 reads as a dash.
/// </summary>
public static partial class ToEncoding
{
    public const char EM_DASH_CHAR = '\u2014';

    static readonly Encoding codePage = CodePagesEncodingProvider.Instance.GetEncoding(1252)!;

    /// <summary>Reads all bytes.</summary>
    public static string Latin2Unicode(ReadOnlySpan<byte> bytes) => codePage.GetString(bytes).Replace('±', EM_DASH_CHAR);

    /// <summary>Writes as much of the text as there is room for, without a final zero, and answers the number of bytes.</summary>
    public static int Unicode2Latin(ReadOnlySpan<char> text, Span<byte> bytes)
    {
        text = text[..Math.Min(text.Length, bytes.Length)];
        return codePage.GetBytes(text, bytes);
    }
}
