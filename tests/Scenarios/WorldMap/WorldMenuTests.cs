using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using static Velmor.Game.WorldMap.WorldMapMenuController;

namespace Velmor.Scenarios;

public sealed class WorldMenuTests : WorldMapRun
{
    const string ClickRing = "click 640 420";

    [Theory]
    [InlineData("press B", "press B")]
    [InlineData("press B", "press Back")]
    [InlineData("tap MenuButton", "tap Back")]
    public void The_menu_opens_and_closes_in_step_with_the_core_and_remembers_its_entry(string open, string close)
    {
        Travel();
        Run.Play($"""
            {open}
            wait 8
            expect world.step=WAIT
            until world.step=SELECT 15
            press B
            press Right
            expect world.entry=MULTIPLAYER
            wait 30
            press B
            expect world.step=SELECT
            wait 10
            {close}
            until world.step=CLOSE 3
            until world.step=WAIT 45
            walk 20 60 120
            {open}
            until world.step=SELECT 25
            expect world.entry=MULTIPLAYER
            press Left
            wait 40
            expect world.entry=ADVENTURE
            {close}
            until world.step=WAIT 48
            """);
        Assert.False(IsPadInMenu);
    }

    /// <param name="frames">The ring has only just come up, or takes presses.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void A_press_while_the_ring_turns_counts_when_it_stands_unless_the_player_turns_on(int frames)
    {
        Travel();
        Run.Play($"press B\nuntil world.step=SELECT 25\nwait {frames}\npress Left\npress A\npress Left\npress A\nexpect world.step=SELECT");
        Run.Play("until world.step=SUBMENU 120\nexpect world.entry=DIARY");
    }

    [Fact]
    public void B_takes_an_early_press_back()
    {
        Travel();
        Run.Play("press B\nuntil world.step=SELECT 25\npress A\nwait 3\npress B\nwait 70\nexpect world.step=SELECT");
    }

    [Theory]
    [InlineData("drag 560 400 720 430 5", MenuKind.FRIENDS)]
    [InlineData("drag 720 400 560 370 5", MenuKind.MULTIPLAYER)]
    [InlineData("drag 600 300 630 460 5", MenuKind.ADVENTURE)]
    [InlineData("tap TurnLeft", MenuKind.FRIENDS)]
    [InlineData("click 890 420", MenuKind.MULTIPLAYER)]
    [InlineData("click 890 492", MenuKind.MULTIPLAYER)]
    [InlineData("click 740 250", MenuKind.OPTIONS)]
    [InlineData("tap TurnLeft\nwait 3\nclick 890 420", MenuKind.MULTIPLAYER)]
    public void A_level_swipe_or_a_click_on_another_entry_turns_the_ring_and_chooses_nothing(string gesture, MenuKind front)
    {
        Travel();
        OpenMenu();
        Run.Play($"{gesture}\nwait 2\nexpect world.entry={front}");
        Assert.DoesNotContain(Sounds, sound => sound is SE.DECISION or SE.BEEP);
    }

    [Fact]
    public unsafe void Without_a_member_letters_and_company_are_grey_and_refused_and_the_menu_stays()
    {
        Travel();
        Run.Play("press B");
        Do(() => GameProxy.gameWork->m_player_top[0] = -1);
        Run.Play("until world.step=SELECT 30\nwait 32");
        Do(Menu.ChangeWorldMapIconGrayScale);
        Assert.Equal([MenuKind.LETTER, MenuKind.MULTIPLAYER], GreyEntries());

        // A waits for the ring to rest; a click doesn't.
        Run.Play("press Right\npress A");
        Assert.DoesNotContain(SE.BEEP, Sounds);
        Run.Play(ClickRing);
        Assert.Contains(SE.BEEP, Sounds);
        Run.Play("wait 40\npress B\nwait 2\nexpect world.step=SELECT");

        Do(() => Menu.CarouselCtr.SetPos((int)MenuKind.LETTER));
        Do(Menu.OpenSubMenu);
        Run.Play("expect world.step=SUBMENU\nuntil world.step=SELECT 60");
    }

    [Theory]
    [InlineData(true, false, SystemText.A15)]
    [InlineData(false, false, SystemText.A13)]
    [InlineData(false, true, SystemText.A12)]
    public void Friends_are_excused_when_the_service_will_not_have_this_client(bool isOutdated, bool isOffline, SystemText text)
    {
        Travel();
        OpenMenu(MenuKind.FRIENDS);
        Run.Do(world =>
        {
            world.Get<Preferences>().Set("device.offline", isOffline);
            ApiController.Instance!.ForcedUpdateClient = isOutdated;
            ApiController.Instance.NetworkService = isOutdated;
        });
        // The key and the click mean one choice.
        Run.Play($"press Right\npress Left\npress A\n{ClickRing}");
        Run.Play("until screens~Dialog 300\nwait 10\npress Left\nexpect world.entry=FRIENDS");
        Assert.Equal(
            Ask(() => GameTextManager.GetText(text)),
            Run.Find<DialogBoxController>().Owner.Find("Background/Content/Message")!.Get<Label>()!.Text);
        Run.Play("press Back\nuntil screens!~Dialog 20\nwait 3\npress Left\nexpect world.step=SELECT\nexpect world.entry=DIARY");
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Friends_lists_that_cannot_be_had_are_excused_and_the_ring_comes_back(bool isServiceOpen, bool isAccountSaved)
    {
        Travel();
        OpenMenu(MenuKind.FRIENDS);
        Run.Do(world =>
        {
            world.Get<Preferences>().Set("device.offline", true);
            ApiController.Instance!.NetworkService = isServiceOpen;
            ApiSequenceController.Instance!.SetAccountAutoSave(!isAccountSaved);
            Menu.OpenSubMenu();
        });
        if (!isServiceOpen) Run.Answer(SystemText.A13, MenuText.Close);
        else if (isAccountSaved) Run.Answer(TransferText.Error_NetworkError, FriendText.Close);
        else Run.Answer(SystemText.AutoSaving_ACCOUNT, MenuText.Close);
        Run.Play("until world.step=SELECT 30\nexpect focus=null\npress Left\nexpect world.entry=DIARY");
    }

    [Fact]
    public void A_continued_game_opens_the_load_window_by_itself()
    {
        Arrive(app => app.SetSaveLoadAutoOpenFlg(true));
        Run.Play("until world.step=SUBMENU 120\nexpect world.entry=SAVE_LOAD\nexpect screens!~WorldMenu\nwait 40");
        Assert.False(Menu.SaveLoadAutoOpen || Ask(() => ApplicationController.Instance!.GetSaveLoadAutoOpenFlg()));
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 32)]
    public void The_diary_flies_to_the_reader_unless_it_opens_by_itself(bool byItself, int frames)
    {
        Arrive(app => app.SetDiaryAutoOpenFlg(byItself));
        if (!byItself)
        {
            Run.Play("until screens~Balloon 120");
            OpenMenu(MenuKind.DIARY);
            Do(Menu.OpenSubMenu);
        }
        Run.Play("until world.step=SUBMENU 120\nexpect world.entry=DIARY");
        var book = Part("Stage/Ring/Slot2").Children[0];
        Assert.InRange(book.Transform.LocalPosition.Z, 4, 10);
        Run.Play($"wait {frames}");
        Assert.Equal(44.5f, book.Transform.LocalPosition.Z, 0.01f);
        Run.Play("wait 12");
        Assert.Equal(Animator.Hash("Open"), Menu.CarouselCtr.GetDiaryAnimator()!.CurrentState().NameHash);
    }

    /// <param name="frames">After the diary has closed: the book still flies back, or the ring has only just come up.</param>
    [Theory]
    [InlineData(20)]
    [InlineData(70)]
    public void Who_presses_B_while_the_book_returns_to_the_ring_leaves_the_menu_too(int frames)
    {
        Travel();
        OpenMenu(MenuKind.DIARY);
        Run.Play("press A\nuntil screens~DiaryEpisodes 150\nwait 15\npress B\nuntil screens!~DiaryEpisodes 60");
        Run.Play($"wait {frames}\npress B\nuntil world.step=CLOSE 120\nuntil world.step=WAIT 60");
    }

    [Fact]
    public void A_first_game_may_only_set_out_and_gets_all_entries_on_the_road()
    {
        Arrive(app =>
        {
            app.SetTutorialFlag(true);
            app.SetDiaryAutoOpenFlg(true);
        });
        Run.Play("until screens~DiaryPage 300\nwait 2\npress A\nuntil screens~AdventureTutorial 300");
        Do(() => UIController.TutorialUI!.CloseTutorial());
        Run.Play("until world.entry=ADVENTURE 10\nwait 45\npress Left\nwait 45\npress A");
        Assert.Equal(SE.BEEP, Sounds[^1]);
        Assert.Equal(6, GreyEntries().Count);

        // As the members' screen does when one of them sets out.
        Do(() => Menu.WorldMapMenuAnimeCtr.HideNow(() => Run.Find<WorldMapMenuSubMenuState>().CloseGoOut(true)));
        Run.Play("until screens~WorldMapTutorial 90\nwait 5\npress B\nuntil world.step=SELECT 90\nexpect screens!~WorldMapTutorial");
        Assert.Empty(GreyEntries());
    }

    [Fact]
    public void The_tutorial_of_the_map_goes_with_the_light_when_the_caravan_enters_its_first_place()
    {
        Arrive(app => app.SetTutorialFlag(true));
        Run.Play("until screens~WorldMapTutorial 300\nwait 30\nexpect screens~WorldMapTutorial");
        Run.Play("press A\nuntil covers~fill 10\nwait 1\nexpect screens!~WorldMapTutorial\nuntil script=village_0 120");
        Assert.Equal(0, Ask(() => ApplicationController.Instance!.GetOpenedTutorialFlag((int)TutorialController.TutorialKind.WORLD_MAP)));
    }

    [Fact]
    public void A_script_that_takes_the_map_away_from_a_closing_menu_finds_the_pad_free()
    {
        Travel();
        OpenMenu();
        Run.Play("press B\nexpect world.step=CLOSE");
        Do(() => OrvelEngine.Instance!.ChangeScript("village_0", isNewGame: 0, stageId: 0));
        Run.Play("until stage=1 300\nuntil loading=false 300\nexpect world=null");
        Assert.False(IsPadInMenu);
    }

    [Fact]
    public void The_flat_map_gives_the_caravan_back()
    {
        Travel();
        var map = Run.Find<WorldMapMenuMapState>();
        Run.Play("tap MapButton\nwait 45");
        if (Menu.Fsm.GetUIState(Menu.Fsm.GetCurrentState()) == map) Run.Play("press B");
        Run.Play("until world.step=WAIT 60\nwalk 20 60 120");
        Assert.Equal(WorldMapMenuStateRunner.Step.INFORMATION, Menu.Fsm.GetPreviousState());
    }

    List<MenuKind> GreyEntries() =>
    [
        .. Enumerable.Range(0, (int)MenuKind.MAX).Where(index => Part($"Menu/Panel/Content/Picture/Title{index}/Plate")
            .Get<Image>()!.Material!.GetFloat(ShaderProperty.Id("_EffectAmount")) == 1).Select(index => (MenuKind)index),
    ];

    /// <param name="frames">The ring has just chosen an entry, or a window of the entry is open and holds the save file.</param>
    [Theory]
    [InlineData(MenuKind.ADVENTURE, 20)]
    [InlineData(MenuKind.SAVE_LOAD, 75)]
    public void A_script_that_takes_over_from_an_entry_can_be_played(MenuKind entry, int frames)
    {
        Travel();
        OpenMenu(entry);
        Run.Play($"press A\nwait {frames}");
        EnterRiver();
        Run.Play("expect player.z=220\nhold Down 20\nexpect player.z!=220\nexpect covers!~fill");
    }
}
