/*
 * Checks which stages can be played. The rule for a single stage is a static call that takes the
 * time as an argument, while the reachable list is built from two core functions that fill a
 * buffer. Those functions are faked here, and the fakes must be in place before a ReachableStage
 * is constructed. The last test holds ordinary stages against their special counterparts by file
 * name.
 */
using System.Globalization;
using Velmor.Boundary.Core;
using Velmor.Game.Sync;
using Velmor.Game.Tests.CoreBridge;

namespace Velmor.Game.Tests.Sync;

public sealed unsafe class StageListTests : CoreTest
{
    delegate void Fill(void* buffer);

    // Stage 42 is open from Friday to Sunday; the first of the month is a Friday.
    [Theory]
    [InlineData(23, false, true, "04 12:00", true)]
    [InlineData(50, false, true, "04 12:00", true)]
    [InlineData(49, true, false, "01 12:00", false)]
    [InlineData(42, false, false, "01 12:00", false)]
    [InlineData(42, true, false, "05 12:00", true)]
    [InlineData(42, true, true, "01 03:59", false)]
    [InlineData(42, true, true, "01 04:00", true)]
    [InlineData(42, true, true, "04 03:59", true)]
    [InlineData(42, true, true, "04 04:00", false)]
    public void Special_stages_need_a_cleared_game_and_together_their_day(int stage, bool isCleared, bool together, string time, bool open)
    {
        // A row gives only day and hour, and January 2027 supplies the rest because it starts on a
        // Friday. The day turns at 04:00: Monday 03:59 still counts as Sunday, and 04:00 closes
        // stage 42.
        var now = DateTime.Parse($"2027-01-{time}", CultureInfo.InvariantCulture);
        Assert.Equal(open, StageManager.ReachableStage.IsStagePlayable(stage, isCleared, together, now));
    }

    [Theory]
    [InlineData(0, "23 -1 -1 2", "30 49")]
    [InlineData(GlobalWord.Completed, "23 41 -1 2", "30 36 48 49")]
    [InlineData(GlobalWord.CometOpen, "23 -1 -1 2", "30 31 49")]
    public void Closed_stages_keep_their_places_and_an_invitation_has_its_own_rules(int setWord, string listed, string invitedTo)
    {
        // The base list drops 0, -1 and the second 23, which leaves 23, 41, 49 and 2. In the shown
        // list a closed stage becomes -1 instead, so 2 stays in fourth place.
        int[] reached = [23, 0, 41, -1, 23, 49, 2];
        Core.On<Fill>("Orvel_GetReachableStage", buffer => reached.CopyTo(new Span<int>(buffer, 50)));
        Core.On<Fill>("Orvel_ReadGlobalTBL", buffer => ((long*)buffer)[setWord] = 1);
        var stages = new StageManager.ReachableStage(bMulti: false);

        int[] asked = [30, 31, 36, 48, 49];
        Assert.Equal([23, 41, 49, 2], stages.ListupBase);
        Assert.Equal(listed, string.Join(' ', stages.Listup));
        Assert.Equal(invitedTo, string.Join(' ', asked.Where(stage => stages.EnabledStage(stage, isInvited: true))));
        Assert.Equal((true, false), (stages.EnabledStage(23, isInvited: false), stages.EnabledStage(30, isInvited: false)));
    }

    [Fact]
    public void Thirteen_stages_have_a_special_one_of_the_same_name()
    {
        // The second argument is a count, so this tries stages -1 to 51.
        var stages = Enumerable.Range(-1, 53).Where(stage => StageManager.NomaToMod_StageNo(stage) != -1).ToArray();
        Assert.Equal(Enumerable.Range(36, 13), stages.Select(StageManager.NomaToMod_StageNo));
        Assert.All(stages, stage => Assert.Equal(
            StageManager.GetStageFileName(stage) + "_m", StageManager.GetStageFileName(StageManager.NomaToMod_StageNo(stage))));
    }
}
