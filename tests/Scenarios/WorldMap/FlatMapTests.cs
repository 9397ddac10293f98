/*
 * Checks the flat map that opens over the world: which area it finds for the caravan, how keys and
 * clicks move through it, and how it gives control back when it closes. The base class supplies
 * the run, the journey to the world map and the access to the game's objects. Most tests travel
 * first, tap the map's button and play Opened, which waits until the map has the focus; the others
 * call the loader directly, as the core does, from a village.
 */
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.WorldMap;

namespace Velmor.Scenarios;

public sealed unsafe class FlatMapTests : WorldMapRun
{
    const string Opened = "until focus=WorldMap2D 200\nwait 2";

    /// <summary>
    /// The script decides together with the position: 30 is area 5 in stream_1 but area 0 in
    /// village_0.
    /// </summary>
    [Theory]
    [InlineData("stream_0", 0, 5, 35)]
    [InlineData("stream_0", 1, 10, 15)]
    [InlineData("stream_1", 2, 20, 25)]
    [InlineData("stream_1", 5, 30)]
    [InlineData("stream_1", 4, 45)]
    [InlineData("stream_2", 7, 50, 56)]
    [InlineData("stream_2", 8, 60)]
    [InlineData("village_0", 0, 30)]
    public void A_stage_finds_the_area_by_the_caravan_s_last_position(string script, int area, params int[] positions) =>
        Assert.All(positions, position => Assert.Equal(area, AreaTable.AreaInStage(script, position)));

    [Fact]
    public void Keys_reach_only_open_areas_and_the_back_key_closes_all()
    {
        Travel();
        var hud = Hud;
        // The flags are set before the map opens. Areas 1 and 3 get different values, 1 and 2, and
        // area 2 gets none, so the tap on it further down must leave no AreaDialog. Year 100 has
        // to appear as "Year ???" on this map.
        Do(() =>
        {
            GameProxy.gameWork->m_areaUnlockFlag[1] = 1;
            GameProxy.gameWork->m_areaUnlockFlag[3] = 2;
            hud.SetYear(100);
        });
        Run.Play($"tap MapButton\n{Opened}\npress Left\nwait 3\nexpect selected=Area0\npress Up\nwait 3\nexpect selected=Area1");
        Assert.Equal("Year ???", Part("WorldMap2D/Year/Text").Get<Label>()!.Text);
        var keys = Part("WorldMap2D/Year/Keys");
        Assert.True(keys.IsActive);
        Run.Play("press A\nexpect screens~AreaDialog");
        Assert.False(keys.IsActive);
        Run.Play("tap Area2\nexpect screens!~AreaDialog");
        // B closes the dialog alone and the map has the focus again. The next line opens the
        // dialog once more and uses the back key, which closes dialog and map together.
        Run.Play("press Down\nwait 3\npress A\nexpect screens~AreaDialog\npress B\nwait 30\nexpect focus=WorldMap2D");
        Run.Play("press A\nwait 2\npress Back\nuntil world.step=WAIT 90\nexpect focus=null");
        Assert.False(IsPadInMenu);
    }

    [Fact]
    public void A_click_on_a_place_while_the_map_fades_away_sends_the_caravan_there()
    {
        Travel();
        // The click falls 8 frames after B, while the map is still going. That the caravan then
        // gets beyond z 120 proves that the click wasn't swallowed.
        Run.Play($"tap MapButton\n{Opened}\npress B\nwait 8\nclick 965 548\nuntil world.step=WAIT 60\nuntil player.z>120 300");
    }

    [Fact]
    public void It_opens_also_when_the_border_refuses_to_move()
    {
        Travel();
        Hud.MenuAutoClose = true;
        Run.Play($"tap MapButton\n{Opened}");
    }

    [Fact]
    public void Special_dungeons_show_after_the_ending_on_their_days()
    {
        Travel();
        var monday = new DateTime(2024, 1, 1);
        // Asks for the areas -1 to 9, so a number below the first area is tried as well.
        int[] OpenAreas(int hour) =>
            Ask(() => Enumerable.Range(-1, 11).Where(area => WorldMap2DDialog.CheckNewDungeonArea(area, monday.AddHours(hour))).ToArray());

        // Area 1 is open at 3 o'clock on Monday and closed at 4, so its day ends between these
        // hours. With a global table full of zeros, the hour that gave three areas gives none.
        Assert.Equal([0, 3], OpenAreas(4));
        Assert.Equal([0, 1, 3], OpenAreas(3));
        Do(() => QuendPluginIF.Orvel_WriteGlobalTBL(new long[SaveDataConst.ORVEL_GLOBAL_MAX]));
        Assert.Empty(OpenAreas(3));
    }

    [Fact]
    public void The_mayor_shows_it_behind_the_circle_and_the_core_hears_until_it_has_closed()
    {
        Run.Play("start village_0\nuntil covers!~fill 120");
        // The answer is 1 as long as the map is on its way, open or closing. 70 frames after B it
        // is still 1, and only 30 frames later 0, so a caller that asks with show 0 can wait for
        // the end.
        int Answer(int show) => Ask(() => WorldMapAssetLoader.Instance!.LoadWorldMap2D(show, mayor: true));

        Assert.Equal(1, Answer(show: 1));
        Run.Play("wait 25\nexpect screens!~WorldMap2D");
        Assert.Equal(1, Answer(show: 0));
        Run.Play($"{Opened}\nexpect covers!~fill\npress B\nwait 70");
        Assert.Equal(1, Answer(show: 0));
        Run.Play("wait 30\nexpect covers!~fill");
        Assert.Equal(0, Answer(show: 0));
    }

    /// <summary>
    /// After 5 frames the map is still loading, after 100 it is open. In both cases the new script
    /// must leave the pad out of the menu.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(100)]
    public void A_change_of_script_gives_the_pad_back_while_it_loads_and_when_it_is_open(int frames)
    {
        Run.Play("start village_0\nuntil covers!~fill 120");
        Do(() => WorldMapAssetLoader.Instance!.LoadWorldMap2D(show: 1, mayor: false));
        Run.Play($"wait {frames}");
        EnterRiver();
        Assert.False(IsPadInMenu);
    }
}
