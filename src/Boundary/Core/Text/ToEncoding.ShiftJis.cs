namespace Velmor.Boundary.Core;

// The core's texts in Japanese: Shift-JIS by the two fixed tables.
partial class ToEncoding
{
    /// <summary>
    /// Reads all bytes, or with <paramref name="isNullEnd"/> those up to the first zero byte. Every byte from 0x80 on counts as
    /// the first of two; a lone one at the end reads as if a zero followed.
    /// </summary>
    public static string SJIS2Unicode(ReadOnlySpan<byte> bytes, bool isNullEnd)
    {
        Span<char> text = bytes.Length <= 1024 ? stackalloc char[bytes.Length] : new char[bytes.Length];
        int length = 0;
        for (int i = 0; i < bytes.Length; i++)
        {
            byte first = bytes[i];
            if (first == 0 && isNullEnd)
                break;
            if (first < 0x80)
            {
                text[length++] = (char)first;
                continue;
            }
            int second = ++i < bytes.Length ? bytes[i] : 0;
            text[length++] = ToUnicode.GetCode((ushort)(first | second << 8));
            if (second == 0 && isNullEnd)
                break;
        }
        return new string(text[..length]);
    }

    /// <summary>
    /// Writes as much of the text as there is room for and answers the number of bytes. No zero byte follows, unless a character
    /// of two bytes was cut (<paramref name="cut"/>): then a zero, which does not count, stands in its place.
    /// </summary>
    public static int Unicode2SJIS(ReadOnlySpan<char> text, Span<byte> bytes, out char? cut)
    {
        cut = null;
        int length = 0;
        foreach (char character in text)
        {
            if (length == bytes.Length)
                break;
            ushort code = ToSJIS.GetCode(character);
            if ((byte)code < 0x80)
            {
                bytes[length++] = (byte)code;
                continue;
            }
            if (length + 1 == bytes.Length)
            {
                bytes[length] = 0;
                cut = character;
                break;
            }
            // A single byte from 0x80 on is followed by a zero, since a reader takes two.
            bytes[length++] = (byte)code;
            bytes[length++] = (byte)(code >> 8);
        }
        return length;
    }
}
