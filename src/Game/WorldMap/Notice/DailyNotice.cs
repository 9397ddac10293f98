using System.Globalization;
using Velmor.Game.Web;

namespace Velmor.Game.WorldMap;

/// <summary>When the service's notice is asked for, and when it is shown. Its days are local, its period is in UTC.</summary>
public static class DailyNotice
{
    const string DEFAULT_LAST_INFORMATION_DATE = "2000/01/01";
    const string INFORMATION_DATE_FORMAT = "yyyy/MM/dd";

    /// <summary>A notice day begins at four in the morning.</summary>
    const int INFORMATION_DIFF = -4;

    public static string DayOf(DateTime now) =>
        now.AddHours(INFORMATION_DIFF).ToString(INFORMATION_DATE_FORMAT, CultureInfo.InvariantCulture);

    public static bool IsDue(string? lastDay, DateTime now) =>
        (string.IsNullOrEmpty(lastDay) ? DEFAULT_LAST_INFORMATION_DATE : lastDay) != DayOf(now);

    /// <summary>It has a title and a text, and its period has begun and not ended.</summary>
    public static bool IsCurrent(SystemInformationResponse notice, DateTime serverTime) =>
        !string.IsNullOrEmpty(notice.title) && !string.IsNullOrEmpty(notice.message)
        && ServiceTime.Read(notice.start_time) <= serverTime && serverTime <= ServiceTime.Read(notice.end_time);
}
