using System.Text;

namespace Velmor.Boundary.Core;

/// <summary>Names in plain characters inside a record: a field of fixed width that ends with a zero byte.</summary>
public static class FixedText
{
    /// <summary>The text up to the zero byte; the last byte of the field never counts.</summary>
    public static string Read(ReadOnlySpan<byte> field)
    {
        field = field[..^1];
        int end = field.IndexOf((byte)0);
        return Encoding.Latin1.GetString(end < 0 ? field : field[..end]);
    }

    /// <summary>Whether <see cref="Read"/> would give this text.</summary>
    public static bool Holds(ReadOnlySpan<byte> field, ReadOnlySpan<char> text)
    {
        Span<char> letters = stackalloc char[field.Length];
        Encoding.Latin1.GetChars(field, letters);
        letters[^1] = '\0';
        return letters[..letters.IndexOf('\0')].SequenceEqual(text);
    }

    /// <summary>Writes as much of the text as fits before the final zero and fills up with zeros.</summary>
    public static void Write(Span<byte> field, ReadOnlySpan<char> text)
    {
        field.Clear();
        Encoding.Latin1.GetBytes(text[..Math.Min(text.Length, field.Length - 1)], field);
    }
}
