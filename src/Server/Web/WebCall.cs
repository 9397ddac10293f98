using System.Globalization;
using System.Net;
using System.Text.Json;

namespace Velmor.Server.Web;

/// <summary>One request as an action sees it. A value that is missing reads as 0 or as empty; one of the wrong kind is refused.</summary>
/// <param name="User">Who has asked; 0 in the actions that need no session.</param>
/// <param name="Now">In Unix seconds.</param>
sealed record WebCall(JsonElement Data, long User, long Now, IPAddress Address)
{
    const int IdLength = 12;
    const int LongestText = 200;
    const int LongestList = 500;

    /// <summary>A user's id as it travels.</summary>
    public static string IdText(long id) => id.ToString("D12", CultureInfo.InvariantCulture);

    /// <summary>A time as it travels; such texts sort in the order of time. Empty for none.</summary>
    public static string TimeText(long seconds) =>
        seconds == 0 ? "" : DateTime.UnixEpoch.AddSeconds(seconds).ToString("s", CultureInfo.InvariantCulture).Replace('T', ' ');

    public string Text(string key, int longest = LongestText) => Data.TryGetProperty(key, out var value) ? TextOf(value, longest) : "";

    public long Long(string key, long otherwise = 0)
    {
        if (!Data.TryGetProperty(key, out var value)) return otherwise;
        return value.ValueKind == JsonValueKind.Number && value.TryGetInt64(out var number) ? number : throw Invalid();
    }

    public int Int(string key, int otherwise = 0) =>
        Long(key, otherwise) is >= int.MinValue and <= int.MaxValue and var number ? (int)number : throw Invalid();

    public long Id(string key) => IdOf(Text(key)) ?? throw Invalid();

    /// <summary>Texts that are no ids are left out.</summary>
    public long[] Ids(string key)
    {
        if (!Data.TryGetProperty(key, out var list)) return [];
        if (list.ValueKind != JsonValueKind.Array || list.GetArrayLength() > LongestList) throw Invalid();
        return [.. list.EnumerateArray().Select(value => IdOf(TextOf(value, LongestText))).OfType<long>().Distinct()];
    }

    static long? IdOf(string text) =>
        text.Length == IdLength && long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : null;

    static string TextOf(JsonElement value, int longest)
    {
        try
        {
            return value.GetString() is { } text && text.Length <= longest ? text : throw Invalid();
        }
        catch (InvalidOperationException)
        {
            // No text, or one with half a character in it.
            throw Invalid();
        }
    }

    static WebRefusal Invalid() => new(WebCode.InvalidValue);
}
