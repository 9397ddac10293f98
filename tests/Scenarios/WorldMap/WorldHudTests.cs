/*
 * Checks what lies over the world map while the caravan moves: the balloon of a place, the notes
 * and the arrow that point to the next goal, the plate of the area, the year, the invitation and
 * the notice. The tests change the core's work memory or call the proxies as the core would, let
 * frames pass, and then look at the parts of the display. The notes and the arrow follow the
 * progress only when the world comes back to its waiting step, so after a change the tests go to
 * the map with X and return with B. The helpers at the end write the progress and read pictures
 * back as numbers or words.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using static Velmor.Game.WorldMap.WorldMapFukidashi.Mode;

namespace Velmor.Scenarios;

public sealed class WorldHudTests : WorldMapRun
{
    [Fact]
    public void The_balloon_shows_what_the_bits_of_a_place_say()
    {
        (int Place, int Bits, int Water, WorldMapFukidashi.Mode Mode, int[] Models)[] places =
        [
            (31, 0, 0, TOWN, []),
            (31, 3, 0, TOWN, []),
            (9, 512, 1, NO_HOTSPOT_DUNGEON, [37]),
            (0, 512 | 14, 2, DUNGEON, [42, 86, 87]),
            (8, 512, 1, DUNGEON, [37]),
            (1, 512 | 8, 1, DUNGEON, [37, 88]),
            (40, 32 | 64, 0, STREAM, [36]),
            (40, 256, 0, STREAM, [93]),
        ];
        Travel();
        var balloon = Run.Find<WorldMapFukidashi>();
        // The place decides as well as the bits: with 512 and water 1, place 9 is
        // NO_HOTSPOT_DUNGEON and place 8 is DUNGEON. The water picks the first model, 37 for 1 and
        // 42 for 2, and further bits add others: 512 | 8 with water 1 gives 37 and 88. The rows
        // share one balloon, so models left over from an earlier row would show up too.
        foreach (var (place, bits, water, mode, models) in places)
        {
            Do(() => WorldMapUIProxy.SendFukidashiInfo(place, bits, water));
            Do(() => WorldMapUIProxy.DisplayFukidashi(400, 200, 2));
            Assert.Equal(mode, balloon.currentMode);
            Assert.Equal(models, Ask(ModelsBeforeCameras));
        }
        // The result fits (400 - 320) * 0.8 = 64 and (240 - 200) * 0.8 = 32: measured from the
        // middle of a 640 by 480 picture, with y turned upwards.
        Assert.Equal(new Vector2(64, 32), balloon.Get<UiRect>()!.AnchoredPosition);
        // The same argument gives 1 and then 0, or 0 and then 1, so the answer depends on the
        // calls before it. The spread runs the calls one after the other inside Ask, and their
        // order matters.
        int[] answers = Ask<int[]>(() => [.. ((int[])[1, 1, 0, 0]).Select(WorldMapUIProxy.CheckFukidashi)]);
        Assert.Equal([1, 0, 0, 1], answers);
    }

    [Fact]
    public void A_new_caravan_is_pointed_to_the_weir_until_it_has_been_there_and_then_home()
    {
        // A new caravan sees no note at first. It appears after the way to the map and back, when
        // the world reaches its waiting step again.
        Run.Play("start world\nuntil world.step=WAIT 120\nuntil screens~Balloon 120\nwait 45\npress X\nuntil world.step=MAP 60\nwait 60");
        Assert.False(Part("Hud/WeirNote").Active);
        Run.Play("press B\nuntil world.step=WAIT 120\nuntil screens~Balloon 120");
        Assert.True(Part("Hud/WeirNote").Active);

        Run.Play("wait 45\ntap WeirNote/Goal\nuntil player.x>100 900\nuntil screens~Balloon 60");
        Assert.False(Part("Hud/WeirNote").Active || Part("Hud/MayorNote").Active);
        // Marks the first dungeon as cleared while the caravan still stands there. The trip to the
        // map that follows makes the display notice it and point to the mayor.
        Do(() => Clear(dungeon: 0));
        Run.Play("press X\nuntil world.step=MAP 60\nwait 60\npress B\nuntil world.step=WAIT 120\nuntil screens~Balloon 120");
        Assert.True(Part("Hud/MayorNote").Active);
        Run.Play("wait 45\ntap MayorNote/Goal\nuntil player.x<0 900\nuntil screens~Balloon 60");
        // At home the note itself stays, but its button to travel there is gone.
        Assert.True(Part("Hud/MayorNote").Active && !Part("Hud/MayorNote/Goal").Active);
    }

    [Fact]
    public void A_click_on_the_weir_from_across_the_river_leads_over_the_bridge()
    {
        Travel();
        Run.Play("walk 80 42 300\nwalk 130 42 300\nwalk 152 132 300\nwait 60\nclick 558 437");
        // While x falls below 100, z must lie between 28 and 52, which is where the bridge is. A
        // path straight through the river would cross at another z. Only then comes the climb
        // beyond 120 to the goal.
        Run.Play("until player.x<100 300\nexpect player.z>28\nexpect player.z<52\nuntil player.z>120 300\nuntil screens~Balloon 60");
    }

    [Fact]
    public void A_tree_on_the_way_to_Hushwater_sends_nobody_back_to_the_crossing()
    {
        Travel();
        // The caravan starts near z 25 and has only 20 frames to get below 15. A detour back to
        // the crossing would take longer.
        Run.Play("walk 15 25 300\nwait 30\nclick 670 255\nuntil player.z<15 20");
    }

    [Fact]
    public void In_the_second_year_an_arrow_stands_over_Copper_Gate_then_over_the_port_and_leads_home_to_the_mayor()
    {
        Arrive();
        // Set before the world first reaches its waiting step, so the arrow is already right when
        // it is looked at.
        Do(BeginSecondYear);
        Run.Play("until world.step=WAIT 120\nuntil screens~Balloon 120\nwait 45");
        var arrow = Part("Hud/NextPlace");
        // The sign of x tells the goals apart: to the right for dungeon 1, to the left once that
        // is cleared and dungeon 6 remains. With both cleared the arrow goes and the mayor's note
        // takes over.
        Assert.True(arrow.Active && arrow.Get<UiRect>()!.AnchoredPosition.X > 0);

        Do(() => Clear(dungeon: 1));
        Run.Play("press X\nuntil world.step=MAP 60\nwait 60\npress B\nuntil world.step=WAIT 120\nuntil screens~Balloon 120");
        Assert.True(arrow.Active && arrow.Get<UiRect>()!.AnchoredPosition.X < 0);
        Run.Play("wait 45\ntap NextPlace\nuntil player.x<-120 900\nuntil screens~Balloon 60");

        Do(() => Clear(dungeon: 6));
        Run.Play("press X\nuntil world.step=MAP 60\nwait 60\npress B\nuntil world.step=WAIT 120\nuntil screens~Balloon 120\nwait 45");
        Run.Play("tap NextPlace\nuntil player.x>-9 900\nuntil screens~Balloon 60");
        Assert.True(Part("Hud/MayorNote").Active && !arrow.Active);
    }

    [Fact]
    public void A_click_on_the_balloon_enters_the_place()
    {
        Travel();
        Run.Play("tap Balloon\nuntil script=village_0 120");
    }

    [Theory]
    [InlineData(100, false)]
    [InlineData(99, true)]
    public void At_a_ship_the_balloon_goes_with_the_next_turn_of_the_border(int position, bool stays)
    {
        Travel();
        MoveCaravanTo(position);
        var ends = 0;
        // The second turn is asked for in the same step as the first. Both callbacks must still
        // run, hence 2 ends, since a caller may be waiting for either. From position 100 the
        // balloon is gone afterwards, from 99 it stays.
        Do(() =>
        {
            WorldMapUIProxy.DisplayFukidashi(320, 240, 0);
            Hud.AnimateBorder(1, () => ends++);
            Hud.AnimateBorder(0, () => ends++);
        });
        Run.Play("wait 25");
        Assert.Equal((2, true, stays), (ends, Hud.WorldMapUIAnimEnd, Part("Hud/Place/Balloon").Active));
    }

    [Fact]
    public void A_plate_slides_out_before_the_next_and_what_was_refused_without_a_game_is_shown_later()
    {
        Travel();
        var plate = Part("Hud/Area/Plate");
        var first = plate.Get<Image>()!.Sprite;
        // With slot -1 no game is loaded, and neither the plate nor the year may change. Slot 0
        // sends the very same values again and must get through, so a refused value may not be
        // remembered as shown.
        foreach (var slot in (int[])[-1, 0])
        {
            Do(() =>
            {
                ApplicationController.Instance!.LoadSlotNo = slot;
                WorldMapUIProxy.SetWorldMapAreaText(4);
                WorldMapUIProxy.SetWorldMapYear(21);
            });
            Run.Play("wait 6");
            Assert.Equal(first, plate.Get<Image>()!.Sprite);
            // After 6 frames the old plate is still on its way out, to the right, with its old
            // picture. Only after 25 more does the new one stand at 0. The year doesn't wait: 21
            // is there at once as two digits and "st".
            Assert.Equal(slot == 0, plate.Get<UiRect>()!.AnchoredPosition.X > 0);
            Assert.Equal(slot == 0 ? "Digit2 Digit1 st" : "Digit3 rd", Year());
        }
        Run.Play("wait 25");
        Assert.Equal(("Bell Country", 0), (plate.Get<Image>()!.Sprite!.Name, plate.Get<UiRect>()!.AnchoredPosition.X));
        Do(() => WorldMapUIProxy.SetWorldMapYear(100));
        Assert.Equal("Endless", Year());
    }

    [Fact]
    public void An_invitation_comes_as_a_bar_once_and_only_while_the_border_is_in()
    {
        Travel();
        OpenMenu();
        // Set while the menu is open and the border is out, so neither icon nor bar shows yet.
        // Both come when the menu closes. After the second closing only the icon is there, since
        // the bar has had its turn.
        Do(() => Menu.SetNoticeInviteFlag(true));
        Assert.Equal((false, false), Invitation());
        Run.Play("press B\nwait 25");
        Assert.Equal((true, true), Invitation());
        Run.Play("wait 60");
        OpenMenu();
        Run.Play("press B\nwait 25");
        Assert.Equal((true, false), Invitation());

        (bool Icon, bool Bar) Invitation() => (Part("Hud/Invitation").Active, Part("Hud/InvitationBar").Active);
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(86, false)]
    public void A_request_for_the_notice_counts_for_the_day_however_it_ends_and_none_is_made_at_sea(int position, bool asks)
    {
        Travel();
        MoveCaravanTo(position);
        Do(() =>
        {
            ServiceManager.SetLastNotificationDate("");
            Menu.Fsm.ChangeState(WorldMapMenuStateRunner.Step.INFORMATION);
        });
        Run.Play("until world.step=WAIT 300");
        // At position 100 a request was made, so the day counts as done and no further one is
        // needed. At 86 none was made, and the need remains.
        Assert.Equal(!asks, Ask(WorldMapMenuInformationState.IsNeedInformation));
    }

    [Theory]
    [InlineData("press A")]
    [InlineData("press B")]
    [InlineData("tap Close")]
    public void The_notice_scrolls_and_holds_the_caravan_until_it_is_closed(string close)
    {
        Travel();
        var notice = new SystemInformationResponse
        {
            title = "<b>News", message = string.Join('\n', Enumerable.Range(0, 30)), start_time = "2001-01-01", end_time = "2999-01-01",
        };
        // The notice is put into the database before the response is reported, because the report
        // carries only an error code and no text.
        Do(() =>
        {
            Menu.Fsm.ChangeState(WorldMapMenuStateRunner.Step.INFORMATION);
            NetworkManager.Database!.System.Information.UpdateInformation(LanguageType.US, notice);
            Run.Find<WorldMapMenuInformationState>().OnResponseInformation(new DummyWebResult(ErrorCode.None));
        });
        Run.Play("until screens~Information 30\nwait 5");
        var sheet = Run.Find<InformationController>().Owner.Find("Sheet")!;
        // All 7 characters of "<b>News" must be visible, so the label shows the title as plain
        // text and doesn't take the tag for a style.
        Assert.Equal(notice.title.Length, Ask(() => sheet.Find("Title/Text")!.Get<Label>()!.Characters.ToArray().Count(c => c.IsVisible)));
        var body = sheet.Find("Body")!;
        // At the top of the 30 lines only the arrow down shows. Holding Down for 90 frames reaches
        // the end, where only the arrow up is left.
        Assert.Equal((false, true, true), (body.Find("Up")!.Active, body.Find("Down")!.Active, IsPadInMenu));
        Run.Play("hold Down 90");
        Assert.Equal((true, false), (body.Find("Up")!.Active, body.Find("Down")!.Active));
        // The walk at the end succeeds only if closing has given the pad back to the caravan.
        Run.Play($"{close}\nuntil screens!~Information 20\nwait 25\nexpect world.step=WAIT\nwalk 20 60 120");
    }

    /// <summary>
    /// The balloon's models stand above y 1000, which keeps those of the world out. The number is
    /// the three characters after the first, so "f052" gives 52; a shorter name would throw.
    /// Sorting makes the result independent of the order of the children.
    /// </summary>
    static int[] ModelsBeforeCameras() =>
    [
        .. Game.Actors.ObjectHolder.Transform!.Owner.Children.Where(model => model.Transform.Position.Y > 1000)
            .Select(model => int.Parse(model.Name[1..4])).Order(),
    ];

    /// <summary>
    /// Reads the year as the names of its pictures in the order in which they are collected, such
    /// as "Digit2 Digit1 st" for 21.
    /// </summary>
    string Year()
    {
        var pictures = new List<Image>();
        Part("Hud/Border/Top/Year/Number").Collect(pictures);
        return string.Join(' ', pictures.Select(picture => picture.Sprite!.Name));
    }

    /// <summary>
    /// Reads the whole table, changes one word and writes it all back, because a write replaces the
    /// other words as well.
    /// </summary>
    void MoveCaravanTo(int position) => Do(() =>
    {
        var words = new long[SaveDataConst.ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(words);
        words[GlobalWord.StandsAt] = position;
        QuendPluginIF.Orvel_WriteGlobalTBL(words);
    });

    static unsafe void Clear(int dungeon) => GameProxy.gameWork->m_clear_top[dungeon] = 1;

    /// <summary>
    /// Sets the clear marks of dungeons 1 and 6 back to 0, so that both goals of the second year
    /// are still ahead, whatever the save says.
    /// </summary>
    static unsafe void BeginSecondYear()
    {
        GameProxy.gameWork->m_year = 2;
        GameProxy.gameWork->m_clear_top[1] = GameProxy.gameWork->m_clear_top[6] = 0;
    }
}
