/*
 * Works the options tab by keys and mouse and reads the results from the game's settings or the
 * tab's own data. Open comes before the other input: it enters the tab, one L away from the first,
 * and waits for the sound page. A volume takes effect while it is being chosen, so leaving has to
 * ask whether to keep it.
 */
using Velmor.Game.Save;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Title;
using Velmor.Game.Web;

namespace Velmor.Scenarios.Menus;

public sealed class OptionsTabTests : MenuRun
{
    OptionSettings Settings => Ask(() => ApplicationController.Instance!.optionSettings);

    [Theory]
    [InlineData("B")]
    [InlineData("Y")]
    public void A_preview_ends_with_the_tab(string leave)
    {
        Open();
        Press("Left");
        Assert.Equal(233, Settings.m_OptBGM_Vol);
        Press(leave);
        // No brings the volume back from 233 to 255. B leaves only the tab, Y the whole menu.
        run.Answer(OptionText.KeepChanges, MenuText.No);
        run.Play($"wait 5\nexpect screens{(leave == "B" ? "~" : "!~")}InGameMenu");
        Assert.Equal(255, Settings.m_OptBGM_Vol);
        run.Play("press Y\nwait 5\npress Y\nwait 5");
    }

    [Fact]
    public void A_volume_follows_a_quick_pull_of_the_mouse()
    {
        Open();
        run.Play("use mouse\ndrag 1100 247 940 247 2\nwait 3");
        Assert.Equal(85, Settings.m_OptBGM_Vol);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stage_locks_some_rows_and_only_a_room_can_be_left(bool inRoom)
    {
        if (inRoom) JoinRoom();
        Open();
        Press("Up Up Right Up Right");
        var options = run.Find<OptionsMenuController>();
        // Right was pressed on two rows, and these values must hold in a room and out of it.
        Assert.Equal((1, LanguageType.US), (options.Data.BattleVoice, options.Data.DisplayLanguage));
        Press("R Right");
        Assert.Equal(inRoom ? 1 : 0, options.Data.DrawingQuality);
        Press("R R");
        Assert.Equal(inRoom, options.Owner.Find("OtherPage/LeaveRoom")!.IsActive);
        Assert.False(options.Owner.Find("OtherPage/GoToTitle")!.IsActive);
        if (!inRoom) return;

        Press("Up A");
        run.Answer(OptionText.ExitRoomConfirm, OptionText.ExitRoom);
        run.Play("expect screens!~InGameMenu");
        Assert.Contains("ForcedLeave(False, True, True)", Ask(() => ((FakeRoom)NetworkManager.GameConnection!).Calls));
    }

    void Open()
    {
        run.Play("press Y\nuntil screens~InGameMenu 10\nwait 3");
        Press("L A");
        run.Play("wait 3\nexpect screens~SoundPage");
    }
}
