/*
 * Checks which picture ends a year number in each language, whether the daily notice is due, and
 * whether a notice may be shown. The notice rules run under a changed culture, because their dates
 * must read the same in each.
 */
using System.Globalization;
using Velmor.Game.Save;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Tests.WorldMap;

public sealed class WorldMapRuleTests
{
    /// <summary>
    /// In US, 11 to 13 take picture 3 while 21 to 23 take 0, 1 and 2; in SP, 11 takes 1 but 21
    /// takes 0. A dash stands for null, which 100 gives wherever it is tried.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.US, "1 2 3 4 10 11 12 13 20 21 22 23 99 100", "0 1 2 3 3 3 3 3 3 0 1 2 3 -")]
    [InlineData(LanguageType.FR, "1 2 21 100", "0 1 1 -")]
    [InlineData(LanguageType.GR, "1 2 100", "0 0 -")]
    [InlineData(LanguageType.JP, "1 2", "- -")]
    [InlineData(LanguageType.SP, "1 2 3 11 13 21 100", "0 1 0 1 0 0 -")]
    public void A_year_has_the_ending_of_its_language(LanguageType language, string years, string pictures) =>
        Assert.Equal(pictures.Split(' '), years.Split(' ').Select(year => YearSuffix.Of(int.Parse(year), language)?.ToString() ?? "-"));

    [Theory]
    [InlineData("2030/02/28", "2030-03-01 03:59", false)]
    [InlineData("2030/02/28", "2030-03-01 04:00", true)]
    [InlineData("2030/03/01", "2030-03-01 04:00", false)]
    [InlineData("", "2030-03-01 12:00", true)]
    public void A_notice_day_begins_at_four_in_every_culture(string last, string now, bool isDue) =>
        Assert.Equal(isDue, InOtherCulture(() => DailyNotice.IsDue(last, DateTime.Parse(now, CultureInfo.InvariantCulture))));

    /// <summary>
    /// Both ends count: a period that starts and ends at the very moment still shows. A date that
    /// can't be read hides the notice instead of throwing.
    /// </summary>
    [Theory]
    [InlineData("News", "2030-03-04 12:00:00", "2030-03-04 12:00:00", true)]
    [InlineData("News", "03/01/2030", "03/05/2030", true)]
    [InlineData("News", "2030-03-01", "2030-03-04 11:59:59", false)]
    [InlineData("News", "2030-03-05", "2030-03-06", false)]
    [InlineData("News", "soon", "2030-03-06", false)]
    [InlineData("", "2030-03-01", "2030-03-06", false)]
    public void A_notice_shows_when_it_is_whole_and_in_its_period(string title, string start, string end, bool shows)
    {
        var notice = new SystemInformationResponse { title = title, message = "Hello", start_time = start, end_time = end };
        Assert.Equal(shows, InOtherCulture(() => DailyNotice.IsCurrent(notice, new DateTime(2030, 3, 4, 12, 0, 0))));
    }

    static bool InOtherCulture(Func<bool> question)
    {
        var before = CultureInfo.CurrentCulture;
        // Cloned, as the invariant culture itself is read-only. A slash in a date format is
        // written as the culture's separator, so text made under this one would get dots.
        var dotted = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        dotted.DateTimeFormat.DateSeparator = ".";
        dotted.DateTimeFormat.ShortDatePattern = "dd.MM.yyyy";
        CultureInfo.CurrentCulture = dotted;
        // Restored even after a failure, or later code on the thread would run in this culture.
        try { return question(); }
        finally { CultureInfo.CurrentCulture = before; }
    }
}
