/*
 * Drives the world map's diary with scripted button presses and waits, then checks page numbers,
 * sounds, screens and event words. Most tests travel to the map, set the flag that opens the diary
 * by itself, and wait for its screen before they press anything. Run.Play takes the commands,
 * while Do and Ask run code in the game and read values back. The test of page layout builds a
 * game of its own for each language instead of using the shared run.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;
using static Velmor.Game.Caravan.DiaryController;

namespace Velmor.Scenarios.Caravan;

/// <summary>The veteran's diary has 19 entries; the twelfth is page 140.</summary>
public sealed class DiaryTests : WorldMapRun
{
    const int EntryCountWord = 1117;

    string PageNumber => Run.Find<DiaryWindow>().Owner.Find("Number")!.Get<Label>()!.Text;

    /// <summary>
    /// Each case gives a list of pages to one repair method and names the event word it must set
    /// and the value expected there.
    /// </summary>
    [Fact]
    public void The_words_of_the_chains_follow_the_pages_up_and_down()
    {
        (Action<List<DiaryInfo>> Repair, int[] Pages, int Word, int Value)[] cases =
        [
            (WorldMapAssetLoader.FixCastleEventFlag, [122, 60, 65], 23, 2),
            (WorldMapAssetLoader.FixMagicEventFlag, [94], 25, 2),
            (WorldMapAssetLoader.FixMagicEventFlag, [93, 96], 25, 3),
            (WorldMapAssetLoader.FixMagicEventFlag, [93, 98], 25, 1),
            (WorldMapAssetLoader.FixThiefEventFlag, [79, 80], 26, 1),
            (WorldMapAssetLoader.FixKnightEventFlag, [], 20, 0),
            (WorldMapAssetLoader.FixMonsterEventFlag, [133, 136, 136, 286, 135], 81, 4),
            (WorldMapAssetLoader.FixMonsterEventFlag, [136], 81, 0),
        ];
        Travel();
        Assert.Equal([1, 1, 1, 0], Ask(() => new[] { 27, 80, 81, 82 }.Select(WorldMapAssetLoader.GetEventWordValue).ToList()));
        foreach (var (repair, pages, word, value) in cases)
        {
            // No case expects 5, so a repair that leaves the word untouched fails, even the one
            // with no pages, which must write 0.
            Do(() => WorldMapAssetLoader.SetEventWordValue(word, 5));
            Do(() => repair([.. pages.Select(page => new DiaryInfo(page, 1, 0, 0))]));
            // The word stands on both sides only so that a failure shows which case it was.
            Assert.Equal((word, value), (word, Ask(() => WorldMapAssetLoader.GetEventWordValue(word))));
        }
    }

    [Fact]
    public void Pages_turn_by_one_and_by_ten_and_stop_at_the_ends()
    {
        Arrive(app => app.SetDiaryAutoOpenFlg(true));
        Run.Play("until screens~DiaryPage 300\nwait 2");
        // Right leaves the number at 19, so the book opens at its last page. L goes back ten, from
        // 19 to 9, and from 8 it stops at 1 instead of -2; R goes from 11 to 19 instead of 21.
        foreach (var (button, page) in new[] { ("Right", 19), ("L", 9), ("Left", 8), ("L", 1), ("Left", 1), ("R", 11), ("R", 19) })
        {
            // The wait lets the page finish turning before its number is read.
            Run.Play($"press {button}\nwait 32");
            Assert.Equal($"Page {page} of 19", PageNumber);
        }
        Run.Play("press Left\ntap DiaryPage/Back\nuntil screens~DiaryEpisodes 60\nexpect screens!~DiaryPage\nexpect message=null");
    }

    [Fact]
    public void A_memory_is_played_and_the_book_opens_again_at_its_page()
    {
        Arrive(app => app.SetDiaryAutoOpenFlg(true));
        Run.Play("until screens~DiaryPage 300\nwait 2\npress L\nwait 32");
        // L has led from page 19 to 9; three turns to the right reach 12, the page whose memory is
        // played.
        for (var page = 9; page < 12; page++) Run.Play("press Right\nwait 32");
        Run.Play("press X\nuntil script=kai_wep_1 60\nuntil loading=false 300\nexpect screens!~DiaryPage");
        Assert.Equal((1, 1, 2, 2, 142), Ask(() => (DiaryProxy.CheckReplayingEvent(), DiaryProxy.IsRecallDiary(),
            DiaryProxy.GetdiarySelectMonsterIndex(), DiaryProxy.GetdiarySelectOrderIndex(), AudioManager.Instance!.GetCurrentBgmNo())));

        Run.Play("read 900\nuntil screens~DiaryPage 900\nwait 2");
        // The replay mark must be back at 0 as well as the page at 12, and the next turn shows
        // that the book still answers.
        Assert.Equal(("Page 12 of 19", 0), (PageNumber, Ask(DiaryProxy.CheckReplayingEvent)));
        Run.Play("press Right\nwait 32");
        Assert.Equal("Page 13 of 19", PageNumber);

        // A list that opens only now makes its rows without the package that the scene has taken with it.
        Run.Play("press B\nuntil screens~DiaryEpisodes 60\nwait 2\ntap Episode2\nuntil screens~DiaryList 40");
    }

    [Fact]
    public void A_list_remembers_its_row_and_a_new_screen_finds_the_page_that_was_open()
    {
        Travel();
        OpenDiary();
        Run.Play("tap Episode3");
        // The third episode does not open; the newest sound is the beep.
        Assert.Equal(SE.BEEP, Sounds[^1]);
        // Two steps up choose the row of page 6, and B leaves the list. Opening it again and
        // pressing A without moving shows whether the row was kept.
        Run.Play("tap Episode2\nuntil screens~DiaryList 40\nwait 2\npress Up\npress Up\npress B\nuntil selected=Episode2 40");
        Run.Play("press A\nuntil screens~DiaryList 40\nwait 2\npress A\nuntil screens~DiaryPage 40");
        Assert.Equal("Page 6 of 7", PageNumber);

        // Going to the village and back makes the map anew, so page 6 can only come from what is
        // kept outside its screens.
        Do(() => OrvelEngine.Instance!.ChangeScript("village_0", isNewGame: 0, stageId: 0));
        Run.Play("until stage=1 300\nuntil loading=false 300\nexpect focus=null");
        Do(() => ApplicationController.Instance!.SetDiaryAutoOpenFlg(true));
        Do(() => OrvelEngine.Instance!.ChangeScript("world", isNewGame: 0, stageId: 0));
        Run.Play("until screens~DiaryPage 600\nwait 2");
        Assert.Equal("Page 6 of 7", PageNumber);
        Run.Play("press B\nuntil screens~DiaryList 60");
    }

    /// <summary>
    /// The moments are points on the way to the open diary at which another script cuts in. The
    /// diary must open after that scene in all three, and leave by B to the map's SELECT step.
    /// </summary>
    [Theory]
    [InlineData("world.step=INIT")]
    [InlineData("world.step=SUBMENU")]
    [InlineData("screens~DiaryPage")]
    public void A_scene_that_comes_before_the_diary_can_be_played_and_the_diary_opens_after_it(string moment)
    {
        Travel();
        EnterRiver();
        Do(() => ApplicationController.Instance!.SetDiaryAutoOpenFlg(true));
        Do(() => OrvelEngine.Instance!.ChangeScript("world", isNewGame: 0, stageId: 0));
        Run.Play($"until {moment} 600");
        Do(() => OrvelEngine.Instance!.ChangeScript("thief_1", isNewGame: 0, stageId: 0));
        Run.Play("until awaits=A 600\nread 900\nuntil script=world 600\nuntil screens~DiaryPage 600\nwait 2");
        Run.Play("press B\nuntil screens~DiaryEpisodes 60\nwait 2\npress B\nuntil world.step=SELECT 120");
    }

    [Fact]
    public void An_empty_diary_stays_with_its_episodes()
    {
        Arrive(app => app.SetDiaryAutoOpenFlg(true));
        Run.Play("until world.step=SUBMENU 300");
        // The entries are removed while the submenu is being opened, before an episode is
        // selected, so the diary comes up with none to show.
        Do(EmptyDiary);
        Run.Play("until selected=Episode0 200\nwait 2\npress A\nwait 35\nexpect screens~DiaryEpisodes");
        Assert.Equal(SE.BEEP, Sounds[^1]);
        Run.Play("press B\nuntil world.step=SELECT 120");
    }

    [Theory]
    [ClassData(typeof(EveryLanguage))]
    public unsafe void Every_page_has_a_title_and_a_row_and_fits_on_its_leaf(LanguageType language)
    {
        const int LongNamedPlace = 12, LeafWidth = 630, LeafHeight = 660;
        using var game = new GameRun(language);
        game.Boot();
        game.Do(_ => ApplicationController.Instance!.SetDiaryAutoOpenFlg(true));
        game.Play("start world veteran\nuntil screens~DiaryPage 300");
        // The rows must be loaded before the loop looks pages up in DiaryEntryData.
        game.Complete(() => WorldMapAssetLoader.LoadDiaryMasterDataCo(null));
        var window = game.Find<DiaryWindow>();
        var faults = new List<string>();
        // The pages tried are the numbers from 0 to 349 that have a message.
        foreach (var page in game.Client.Ask(
            _ => Enumerable.Range(0, 350).Where(n => OrvelEngine.Instance!.GetDiaryMessage(n) != null).ToList()))
        {
            game.Do(_ =>
            {
                // The long name and two-digit values make the words wide, so the leaf is measured
                // near its worst case.
                var entry = new DiaryInfo(page, year: 12, val1: 12, LongNamedPlace);
                if (entry.name == "") faults.Add($"{page} has no title");
                if (!MasterDataManager.Instance!.DiaryEntryData!.ContainsKey(page - KeyOffset)) faults.Add($"{page} has no row");
                window.SetCurrentPage(0, 1, entry);
                window.OpenDiary();
            });
            game.Play("wait 3");
            var size = game.Client.Ask(_ => SizeOfWords(MessageFactory.Instance!.Newest!));
            // A width of 0 means that no words were laid out, which counts as a fault like words
            // too wide or too high. Faults are gathered so that one run names every bad page.
            if (size.X is 0 or > LeafWidth || size.Y > LeafHeight) faults.Add($"{page} measures {size}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static Vector2 SizeOfWords(MessageWindow message)
    {
        var labels = new List<Label>();
        message.Owner.Collect(labels);
        // The result is the size of the widest label, height included. Without any label MaxBy
        // throws, as Vector2 is a value type.
        return labels.Select(label => label.PreferredSize(label.Text)).MaxBy(size => size.X);
    }

    static void EmptyDiary()
    {
        // The whole table is read and written back, so that only the count changes and the other
        // words keep their values. The reset comes last, once the count of 0 is in place.
        var globals = new long[SaveDataConst.ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(globals);
        globals[EntryCountWord] = 0;
        QuendPluginIF.Orvel_WriteGlobalTBL(globals);
        WorldMapAssetLoader.Instance!.InitDiaryResetFetch();
    }

    void OpenDiary()
    {
        OpenMenu(WorldMapMenuController.MenuKind.DIARY);
        Do(Menu.OpenSubMenu);
        // Callers tap or press at once, so this returns only when the first episode is selected.
        Run.Play("until selected=Episode0 150");
    }
}
