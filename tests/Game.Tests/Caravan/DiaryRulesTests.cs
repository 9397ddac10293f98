using Velmor.Game.Caravan;
using static Velmor.Game.Caravan.DiaryController;

namespace Velmor.Game.Tests.Caravan;

public sealed class DiaryRulesTests
{
    [Theory]
    [InlineData(0, 2, "", -1, 0)]
    [InlineData(2, 1, "", -1, 0)]
    [InlineData(13, 14, "thief_1", -1, 0)]
    [InlineData(53, 6, "", -1, 0)]
    [InlineData(117, 5, "kai_brm_2", 141, 0)]
    [InlineData(131, -1, "", -1, 0)]
    [InlineData(135, 9, "kai_cas_3", 142, 1)]
    [InlineData(140, 7, "kai_wep_1", 142, 2)]
    [InlineData(284, 7, "kai_wep_1", 142, 50)]
    [InlineData(285, 11, "kai_mag_1", 142, 51)]
    [InlineData(288, 11, "kai_mag_1", 142, 54)]
    [InlineData(290, 2, "kai_wep_5", 0, 0)]
    [InlineData(300, -1, "", -1, 0)]
    [InlineData(310, 1, "", -1, 0)]
    public void A_pages_number_tells_its_episode_scene_and_monster(int page, int episode, string script, int music, int monster)
    {
        var scene = GetEventForDiaryEntry(page);

        Assert.Equal(
            (episode, script, music, monster),
            (GetEventIDFromMessageNumber(page), scene.cftFile, scene.soundID, GetMonsterIDFromMessageNumber(page)));
    }

    [Fact]
    public void The_table_names_models_in_two_ways_and_keeps_the_first_row_of_a_key()
    {
        var row = Assert.Single(EpisodeEntryIdsAsset.ReadTable("heading\r\n6,50,4,c012,1,2,5,3,4,f0123,5,6\r\n6,50,9\r\n")).Value;

        Assert.Equal((50, 4), (row.entryID, row.entryImageID));
        Assert.Equal(["C12 1 2", "N5 3 4", "F12 5 6", "  ", "  "],
            row.characters.Select(who => $"{who?.ModelPref}{who?.ModelNo} {who?.NameID} {who?.IntroductionID}"));
    }

    [Theory]
    [InlineData("6")]
    [InlineData("6,x,1")]
    [InlineData("6,50,1,1,1,1,2,2,2,3,3,3,4,4,4,5,5,5,6,6,6")]
    public void A_line_that_is_no_row_stops_the_reading(string line) =>
        Assert.Throws<FormatException>(() => EpisodeEntryIdsAsset.ReadTable($"heading\n{line}"));
}
