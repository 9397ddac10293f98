/*
 * Tests the dialog that asks at a level's entrance for an element, the dungeon or the special
 * dungeon. Some tests open it directly through Open, others walk to the weir or the port and let
 * the game open it. The answer is read from the static OptionValue, which outlives the dialog, and
 * stays counts the calls of the callback that Open hands over. Start has to run before Open, since
 * it loads the game and keeps the tutorials away.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;
using static Velmor.Game.Ui.TutorialController;

namespace Velmor.Scenarios.Members;

public sealed class LevelEntryTests : WorldMapRun
{
    /// <summary>
    /// Raised by the callback from Open. The test framework makes a new instance for each case, so
    /// it starts at 0.
    /// </summary>
    int stays;

    WorldMapDialog Dialog => Run.Find<WorldMapDialog>();

    int Result => Ask(() => WorldMapDialog.OptionValue);

    [Theory]
    [InlineData(true, 2, 4, 8, "4 8 0 10", 456)]
    [InlineData(true, 63, 0, 2, "2 0", 382)]
    [InlineData(true, -1, 1, 0, "1", 382)]
    [InlineData(false, 2, 0, 0, "0", 382)]
    public void Elements_come_first_and_the_special_dungeon_after_the_ending(
        bool isCleared, int level, int first, int second, string values, int width)
    {
        Start(isCleared ? "world veteran" : "world");
        Open(level, first, second);
        // Elements keep the order of the arguments and 0 among them is left out; then come 0 for
        // the dungeon and 10 for the special one. Level 2 with 4 and 8 gives "4 8 0 10", while
        // level -1 with 1 offers the element alone.
        Assert.Equal(values, string.Join(' ', Dialog.Options.Select(option => option.OptionValue)));
        // Four options widen the frame to 456; one or two leave it at 382.
        Assert.Equal(width, Dialog.Options[0].Owner.Parent!.Get<UiRect>()!.Size.X);
    }

    [Theory]
    [InlineData("press B", -1, 1)]
    [InlineData("click 20 400", -1, 1)]
    [InlineData("press A\nwait 10\npress A\nwait 10\npress Right\npress A\nwait 10\ntap Accept\nwait 10", 8, 1)]
    [InlineData("press Right\npress Right\npress A", 0, 0)]
    public void The_answer_is_stored_and_the_host_hears_when_the_caravan_stays(string lines, int result, int callbacks)
    {
        Start("world veteran");
        // 99 is none of the expected results, so an answer left from this closing cannot pass for
        // a new one.
        Do(() => Dialog.Close(99));
        Open(2, 4, 8);
        Run.Play($"{lines}\nexpect screens!~LevelEntryDialog\nexpect focus=null");
        // The callback runs when the dialog is left (-1) or an element is taken (8), but not for
        // the dungeon. There the options are 4, 8, 0, 10, and two steps right from the first reach
        // 0.
        Assert.Equal((result, callbacks), (Result, stays));
        Assert.False(IsPadInMenu);
    }

    [Fact]
    public void Together_the_special_dungeon_is_closed_from_four_on_and_names_its_days()
    {
        Start("world veteran");
        Open(7, 0, 0);
        var special = (WorldMapDialogLocationOption)Dialog.Options[1];
        // 3 June 2024 is a Monday, but at 3:59 it still counts as Sunday, one of the open days.
        // The minute added below makes it 4:00, and the dungeon closes.
        special.CreateDate = new DateTime(2024, 6, 3, 3, 59, 0);
        Run.Play("press R");
        Assert.True(special.CanDecide);

        special.CreateDate = special.CreateDate.AddMinutes(1);
        // Going to L and back to R makes the dialog judge the changed date. Only the side for
        // playing together is bound to the days, as the tap on Alone shows.
        Run.Play("press L\npress R\ntap Special");
        Assert.Equal(SE.BEEP, Sounds[^1]);
        Assert.Contains("Sunday, Friday, Saturday", special.Owner.Find("Face/Closed/Days")!.Get<Label>()!.Text);
        Run.Play("tap Alone");
        Assert.True(special.CanDecide);
    }

    [Fact]
    public void At_the_weir_the_core_takes_the_element_and_the_client_starts_the_special_dungeon()
    {
        Start("world veteran");
        Run.Play("walk 60 60 200\nwalk 90 110 200\nwalk 112 142 200");
        Run.Play("press A\nuntil selected=Face 10\npress B\nwait 45\nexpect world.step=WAIT");
        Run.Play("press A\nuntil selected=Face 10\ntap Element4\nwait 10\ntap Accept\nwait 45");
        // An element is settled at once in the core and the caravan stays on the map, so the same
        // spot can be used again for the special dungeon.
        Assert.Equal(4, Ask(CrystalElement));

        Run.Play("press A\nuntil selected=Face 10\ntap Special\nwait 50\nexpect scene=stg033map000\nuntil script=river_m_0 60");
        Run.Play("until loading=false 300\nuntil covers!~fill 120");
        // The answer is still there after the scene has been replaced.
        Assert.Equal(10, Result);
    }

    [Fact]
    public void An_early_press_opens_the_dialog_with_its_own_guide_and_the_map_s_comes_back()
    {
        Start("world veteran");
        Run.Play("walk 60 60 200\nwalk 90 110 200\nwalk 112 142 200\nuntil screens~Balloon 30\nwait 45");
        var travelling = Guide();
        Run.Play("press X\nuntil world.step=MAP 60\nwait 60\npress B\nuntil selected=Face 120 press A\nwait 60");
        // Compared with the guide taken before the map was opened, so a dialog that left the
        // travelling guide in place would fail.
        Assert.NotEqual(travelling, Guide());
        Run.Play("press B\nwait 45");
        Assert.Equal(travelling, Guide());

        // Tells guides apart by the name of the sprite, and gives null while the bar is hidden or
        // missing.
        string? Guide() => Ask(() => PadHelpControllerFast.Instance is { isShowFlg: true } bar
            ? bar.Owner.Find("Ground/Bar/Picture")!.Get<Image>()!.Sprite!.Name : null);
    }

    [Fact]
    public void With_a_crystal_that_suits_the_first_press_sets_out()
    {
        Start("world veteran");
        // The second element is the one the crystal already has. A single A then answers 0, so the
        // cursor starts on the dungeon and not on the first option, 8.
        Open(2, 8, Ask(CrystalElement));
        Run.Play("press A\nexpect screens!~LevelEntryDialog");
        Assert.Equal(0, Result);
    }

    [Theory]
    [InlineData("tap Dungeon\nuntil script=lava_0 60", 0)]
    [InlineData("tap Special\nuntil script=lava_m_0 60", 10)]
    [InlineData("press R\ntap Dungeon", 20)]
    [InlineData("press B\nwalk 20 60 200", -1)]
    [InlineData("tap Back\nwalk 20 60 200", -1)]
    public void At_the_port_the_ferry_goes_where_it_is_told_or_stays(string lines, int result)
    {
        Start("port_0 veteran");
        Run.Play("walk 20 12 200\nwait 5\npress A\nread 300\ntap Choice0\nuntil selected=Face 60");
        // R before the dungeon turns its answer from 0 into 20. The two cases that stay walk off
        // afterwards, which shows that the player has control again.
        Run.Play(lines);
        Assert.Equal(result, Result);
    }

    [Fact]
    public void A_port_loads_its_dialog_once()
    {
        Start("port_0 veteran");
        Do(() =>
        {
            // Two requests in the same step, before the first can have loaded, must still end in
            // one dialog.
            UIController.toggleHUD!.DisplayLevelEntryDialog(52, 0, 0);
            UIController.toggleHUD.DisplayLevelEntryDialog(52, 0, 0);
        });
        Run.Play("until selected=Face 60\npress A");
        Do(() => UIController.toggleHUD!.DisplayLevelEntryDialog(73, 0, 0));
        // Five steps are allowed here against 60 for the first opening, because the loaded dialog
        // is used again.
        Run.Play("until selected=Face 5");
        Assert.Single(Dialog.Owner.Parent!.Children);
    }

    [Fact]
    public void The_dialog_of_a_port_goes_with_its_script_and_takes_the_tutorial_along()
    {
        // Start is avoided on purpose: it marks the tutorials as opened, and this test needs one
        // to appear.
        Run.Play("start port_0 veteran\nwait 60");
        Do(() => UIController.toggleHUD!.DisplayLevelEntryDialog(73, 0, 0));
        Run.Play("until screens~DungeonTutorial 60");
        EnterRiver();
        Run.Play("expect screens!~LevelEntryDialog\nexpect screens!~DungeonTutorial\nexpect focus=null");
        Assert.False(IsPadInMenu);
    }

    void Start(string game)
    {
        Run.Play($"start {game}\nwait 60");
        Do(() =>
        {
            AudioManager.Instance!.Asked += Sounds.Add;
            ApplicationController.Instance!.SetOpenedTutorialFlag((int)TutorialKind.DUNGEON, 1);
            ApplicationController.Instance.SetOpenedTutorialFlag((int)TutorialKind.EX_DUNGEON, 1);
        });
    }

    void Open(int level, int first, int second)
    {
        var dialog = Dialog;
        Do(() => dialog.InitStart(level, first, second, fromPort: false, () => stays++));
        Run.Play("wait 2");
    }

    static unsafe int CrystalElement() => GameProxy.gameWork->m_xtalAttrib;
}
