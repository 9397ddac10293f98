using Velmor.Net.Services;

namespace Velmor.Game.Text;

/// <summary>
/// Names of members and villages, which travel and are saved in the bytes of their writer's language. The bytes tell which one:
/// Japanese names consist of full-width signs, and the first bytes of these stand for no letter that can be written elsewhere.
/// </summary>
static class CoreNames
{
    /// <summary>
    /// Reads up to the first zero byte, whatever the present language. Another member of a room can have sent any bytes.
    /// </summary>
    internal static string Read(ReadOnlySpan<byte> name)
    {
        if (name.IndexOf((byte)0) is >= 0 and var end) name = name[..end];
        return WrittenName.Clean(IsJapanese(name) ? ConvertUtils.SJISStringToUnicode(name) : ConvertUtils.Latin2Unicode(name));
    }

    /// <summary>Another name in the encoding and the room of this one.</summary>
    internal static byte[] WriteLike(ReadOnlySpan<byte> before, string name)
    {
        var bytes = new byte[before.Length];
        if (IsJapanese(before)) ConvertUtils.UnicodeToSJIS(name, bytes);
        else ConvertUtils.UnicodeToLatin(name, bytes);
        return bytes;
    }

    static bool IsJapanese(ReadOnlySpan<byte> name) =>
        name.IndexOfAnyExceptInRange((byte)0, (byte)0x7F) is >= 0 and var first && name[first] is >= 0x81 and <= 0x83;
}
