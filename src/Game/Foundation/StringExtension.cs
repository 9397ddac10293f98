using System.Globalization;
using System.Runtime.InteropServices;

namespace Velmor.Game.Foundation;

/// <summary>Compares texts without making garbage, also with the zero-terminated texts of the core.</summary>
public static unsafe class StringExtension
{
    /// <summary>Whether the first text is exactly this stretch of the second.</summary>
    public static bool Equals(string strA, string strB, int targetStartIndex, int targetLength) =>
        strA.Length == targetLength && string.CompareOrdinal(strA, 0, strB, targetStartIndex, targetLength) == 0;

    /// <summary>Whether the native text begins with the whole of the first one.</summary>
    public static bool Equals(string strA, byte* strB) =>
        Bytes(strB) is var bytes && bytes.Length >= strA.Length && Match(strA, bytes[..strA.Length]);

    /// <summary>Whether the first text begins with the native one, which must not be empty.</summary>
    public static bool StartsWith(string strA, byte* strB) =>
        Bytes(strB) is { IsEmpty: false } bytes && strA.Length >= bytes.Length && Match(strA.AsSpan(0, bytes.Length), bytes);

    /// <summary>Whether the first text ends with the native one, which must not be empty.</summary>
    public static bool EndsWith(string strA, byte* strB) =>
        Bytes(strB) is { IsEmpty: false } bytes && strA.Length >= bytes.Length && Match(strA.AsSpan(^bytes.Length), bytes);

    /// <summary>Reads the rest of a text as digits, with or without a minus before them.</summary>
    public static bool TryParseInteger(this string strA, int startIndex, out int result)
    {
        var rest = strA.AsSpan(Math.Min(startIndex, strA.Length));
        var isNegative = rest.StartsWith('-');
        var isNumber = int.TryParse(isNegative ? rest[1..] : rest, NumberStyles.None, CultureInfo.InvariantCulture, out result);
        if (isNegative) result = -result;
        return isNumber;
    }

    static ReadOnlySpan<byte> Bytes(byte* text) => MemoryMarshal.CreateReadOnlySpanFromNullTerminated(text);

    static bool Match(ReadOnlySpan<char> text, ReadOnlySpan<byte> bytes)
    {
        for (var i = 0; i < text.Length; i++)
            if ((byte)text[i] != bytes[i]) return false;
        return true;
    }
}
