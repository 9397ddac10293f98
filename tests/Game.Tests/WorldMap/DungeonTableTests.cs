/*
 * Checks the lookups that lead from a script name or a map location to a stage, a dungeon and its
 * free weekdays, and the hour at which a game day starts.
 */
using System.Globalization;
using Velmor.Game.WorldMap;
using static Velmor.Game.WorldMap.SpecialDungeonFreeWeekDays;
using static Velmor.Game.WorldMap.WorldMapDungeonStageIDGetter;

namespace Velmor.Game.Tests.WorldMap;

public class DungeonTableTests
{
    /// <summary>
    /// The longer name must win: "lava_m" gives 39 and not the 15 of "lava". Case counts, and an
    /// unknown name gives 0.
    /// </summary>
    [Theory]
    [InlineData("lava_m_0", 39)]
    [InlineData("lava_m", 39)]
    [InlineData("lava_0", 15)]
    [InlineData("stream_2", 17)]
    [InlineData("river", 23)]
    [InlineData("River_0", 0)]
    [InlineData("world", 0)]
    [InlineData("23_0", 0)]
    [InlineData("gob_", 24)]
    public void A_script_belongs_to_the_stage_that_its_name_begins_with(string script, int stage) =>
        Assert.Equal(stage, GetStageID(script));

    /// <summary>
    /// Here -1 means no stage or dungeon, while dungeon 0 is a real one. Location 63 has stages but
    /// no free days.
    /// </summary>
    [Theory]
    [InlineData(2, 23, 41, 0, "0 1 2 5 6")]
    [InlineData(52, 2, 36, 11, "0 2 5 6")]
    [InlineData(54, 30, 48, 12, "0 5 6")]
    [InlineData(63, 31, 49, 13, "")]
    [InlineData(1, -1, -1, -1, "")]
    public void A_place_leads_to_its_stages_and_days(int location, int stage, int special, int dungeon, string days)
    {
        Assert.Equal((stage, special), (GetStageID(location, false), GetStageID(location, true)));
        Assert.Equal((dungeon, dungeon), (GetSolvaneDungeonId(stage), GetSolvaneDungeonId(special)));
        Assert.Equal(days, string.Join(' ', GetFreeWeekdaysAtLevel(location) ?? []));
        // Both lookups must give the same object, not just equal days.
        Assert.Same(GetFreeWeekdaysAtLevel(location), GetFreeWeekdaysAtStageId(special));
        Assert.Null(GetFreeWeekdaysAtStageId(stage));
    }

    /// <summary>
    /// The first two times lie on a Sunday, which begins only at 04:00; midnight on Monday still
    /// counts as Sunday.
    /// </summary>
    [Theory]
    [InlineData("2024-06-02 03:59", DayOfWeek.Saturday)]
    [InlineData("2024-06-02 04:00", DayOfWeek.Sunday)]
    [InlineData("2024-06-03 00:00", DayOfWeek.Sunday)]
    public void A_day_begins_at_four(string time, DayOfWeek day) =>
        Assert.Equal((int)day, GameDay.Of(DateTime.Parse(time, CultureInfo.InvariantCulture)));
}
