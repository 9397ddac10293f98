using System.Globalization;

namespace Velmor.Game.Web;

/// <summary>The service's times: UTC, written so that they sort as texts.</summary>
public static class ServiceTime
{
    const string Format = "yyyy-MM-dd HH:mm:ss";
    const DateTimeStyles AsUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    public static string Write(DateTime time) => time.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>Null when the text is no time.</summary>
    public static DateTime? Read(string? text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, AsUtc, out var time) ? time : null;

    public static DateTime FromUnix(long seconds) =>
        DateTime.UnixEpoch.AddSeconds(Math.Clamp(seconds, 0, DateTimeOffset.MaxValue.ToUnixTimeSeconds()));

    public static bool IsAfter(string? time, string? other) => string.CompareOrdinal(time, other) > 0;

    public static string Later(string time, string other) => IsAfter(time, other) ? time : other;
}
