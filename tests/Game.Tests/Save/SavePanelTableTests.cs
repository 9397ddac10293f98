using Velmor.Game.Save;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Tests.Save;

public sealed class SavePanelTableTests
{
    [Theory]
    [InlineData(0, 150, null, null)]
    [InlineData(331, 105, null, null)]
    [InlineData(230, 150, 150, 0)]
    [InlineData(231, 150, 113, 1)]
    [InlineData(10, 0, 0, 0)]
    [InlineData(410, 200, 200, 1)]
    [InlineData(411, 0, 113, 0)]
    [InlineData(380, 220, 220, 1)]
    [InlineData(490, 0, 156, 0)]
    [InlineData(490, 156, 156, 1)]
    public void A_resumed_stage_gets_its_music(int stageId, int stored, int? file, int? section)
    {
        var choice = ResumeMusic.Choose(stageId, stored);
        Assert.Equal((file, section), (choice?.File, choice?.Section));
    }

    [Theory]
    [InlineData(-5, 0, 0)]
    [InlineData(109_799, 1, 0)]
    [InlineData(int.MaxValue, 9999, 59)]
    public void Play_time_shows_in_whole_minutes(int frames, int hours, int minutes) =>
        Assert.Equal((hours, minutes), SaveLoadSlotItem.PlayTime(frames));

    [Theory]
    [InlineData(21, 0)]
    [InlineData(102, 1)]
    [InlineData(112, 3)]
    [InlineData(211, 3)]
    public void English_endings_go_by_the_last_two_digits(int year, int ending) =>
        Assert.Equal(ending, YearSuffix.OfNumber(year, LanguageType.US));
}
