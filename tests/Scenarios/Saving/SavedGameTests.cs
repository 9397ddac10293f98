/*
 * Checks what survives from one start of the game to the next, with the data folder as the only
 * thing the starts share. A test plays a first GameRun, saves or lets the game save by itself, and
 * ends that run before it starts another on the same folder. SaveTo, LoadFrom and Resume are
 * routines that work with the game's SaveManager from inside a running game, so they are handed to
 * Complete or to the game's own routines. What the file holds is read either through the next game
 * or directly with a new SaveFolder.
 */
using System.Collections;
using MessagePack;
using Velmor.Boundary;
using Velmor.Desktop;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.Web;
using Velmor.Orvel;
using Velmor.Orvel.Entries;

namespace Velmor.Scenarios;

/// <summary>Several starts of the game in one data folder.</summary>
public sealed class SavedGameTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each case starts with an
    /// empty folder, and Dispose removes it with all that the games have written.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("velmor");

    static ApplicationController Application => ApplicationController.Instance!;

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void The_game_starts_in_the_device_s_language_until_another_is_saved()
    {
        // With nothing saved yet the game follows the device, and "de" gives LanguageType.GR.
        File.WriteAllText(Path.Combine(folder.FullName, "preferences.json"), """{"device.language": "de"}""");
        using (var game = Start())
        {
            game.Do(_ => Application.Set_LocalOptTextLanguage(LanguageType.FR));
            game.Do(_ => Application.SetSelectServer(RegionType.EU));
            game.Complete(() => SaveTo(0));
            // Saving French must not touch the running game, which stays in GR. Only the next
            // start reads the choice.
            game.Do(_ => Assert.Equal(LanguageType.GR, Application.CurrentGameTextLanguage));
        }
        using (var game = Start())
        {
            game.Do(_ => Assert.Equal(LanguageType.FR, Application.CurrentGameTextLanguage));
            game.Do(_ => Assert.Equal(RegionType.EU, Application.GetSelectServer()));
        }
        // A language given in the options outranks the saved one: FR is in the file, yet IT is
        // used.
        using (var game = Start(LanguageType.IT))
            game.Do(_ => Assert.Equal(LanguageType.IT, Application.CurrentGameTextLanguage));
    }

    [Fact]
    public void Looks_and_drawing_quality_come_back_with_their_slot()
    {
        using (var game = Start())
        {
            game.Do(_ => Application.SetImitationOpenFlg(34, true));
            game.Do(_ => ApplicationController.SetQualitySettings(0));
            game.Complete(() => SaveTo(0));
            game.Do(_ => ApplicationController.SetQualitySettings(1));
            game.Complete(() => SaveTo(1));
        }
        using var next = Start();
        // Quality 0 went into slot 0 and quality 1 into slot 1. Both are loaded in the same run,
        // so the second load has to replace what the first has set, from level 3 with high on to
        // level 4 with high off.
        foreach (var (slot, level, isHigh) in new[] { (0, 3, true), (1, 4, false) })
        {
            next.Complete(() => LoadFrom(slot));
            next.Do(world => Assert.Equal((level, isHigh), (DrawingSystem.Of(world).QualityLevel, MorxQualityChange.IsHigh)));
        }
        // Flag 34 was set before both saves, so of the flags 0 to 34 it must be the one that is
        // set.
        next.Do(_ => Assert.Equal([34], Enumerable.Range(0, 35).Where(Application.GetImitationOpenFlg)));
    }

    [Theory]
    [InlineData("river_0")]
    [InlineData("river_0 veteran")]
    public void A_game_saved_on_the_world_map_is_the_same_after_the_next_start(string beginning)
    {
        using (var game = Start())
        {
            game.Play($"start {beginning}\nwait 30");
            game.Do(_ => OrvelEngine.Instance!.ChangeScript("world", isNewGame: 0, stageId: 0));
            game.Play("until script=world 300\nuntil loading=false 300");
            game.Complete(() => SaveTo(0));
        }
        using var next = Start();
        next.Play("start world");
        // Loading slot 0 and saving it at once to slot 1 leaves two slots in one file: the game as
        // the first run saved it, and the same game after a load.
        next.Complete(() => LoadFrom(0, thenSaveTo: 1));

        var slots = new SaveFolder(folder.FullName).Read().Data!.slot!;
        var (before, after) = (slots[0]!, slots[1]!);
        // Keeps the comparison from passing on two empty games: the first player's entry must be
        // in use and some play time counted. SaveTime is copied across afterwards, since the two
        // saves were made at different moments.
        Assert.True(before.caravan![before.game!.Player![0]]!.Use != 0 && before.game.PlayTime > 0);
        // The repairs of a load must find nothing to do in what the core has made.
        after.SaveTime = before.SaveTime;
        Assert.Equal(Written(before), Written(after));

        static string Written(SaveSlot slot) => MessagePackSerializer.SerializeToJson(slot);
    }

    [Fact]
    public void A_full_disk_is_told_at_a_resume_point_and_play_goes_on()
    {
        using var game = Start();
        game.Play("start village_0 veteran");
        var file = new SaveFolder(folder.FullName).GetSaveFilePath();
        // Read before the disk is exchanged. The same bytes at the end show that the failed save
        // has left the earlier one whole.
        var saved = File.ReadAllBytes(file);
        game.Do(world => world.Get<SaveFolder>().Disk = new FailingDisk { Error = FailingDisk.Full });
        game.Do(_ => OrvelEngine.Instance!.ChangeScript("river_0", isNewGame: 0, stageId: 10));
        game.Play("allow not saved\nuntil script=river_0 300\nuntil loading=false 300\nwait 30");
        game.Answer(SystemText.Save_AutoSaveSpaceError, MenuText.Close);
        game.Play("walk 20 180 300");
        Assert.Equal(saved, File.ReadAllBytes(file));
    }

    [Fact]
    public void The_key_that_closes_the_message_of_a_failed_save_enters_no_place()
    {
        using var game = Start();
        game.Play("start village_0 veteran\nuntil loading=false 300\nwait 30");
        game.Do(world => world.Get<SaveFolder>().Disk = new FailingDisk { Error = FailingDisk.Full });
        game.Play("allow not saved\nuse keys\nwalk 20 140 600");
        game.Play("until script=world 300\nuntil loading=false 300\nuntil focus=DialogBoxController 300");
        // The A that closes the message could also reach the map and enter the place under the
        // player. So the script must still be world 90 frames later, and walking must still work.
        game.Play("until screens~Balloon 300\nwait 30\npress A\nwait 90\nexpect script=world\nwalk 20 60 300");
    }

    [Fact]
    public void The_message_of_a_failed_save_takes_the_keys_before_the_diary_that_opens_by_itself()
    {
        using var game = Start();
        game.Play("start village_0 veteran\nuntil loading=false 300\nwait 30");
        game.Do(world => world.Get<SaveFolder>().Disk = new FailingDisk { Error = FailingDisk.Full });
        game.Do(_ => Application.SetDiaryAutoOpenFlg(true));
        // Diary and dialog are on the screen together here. The first A must go to the dialog
        // alone; the second, with the focus now at DiaryWindow, opens the episodes.
        game.Play("allow not saved\nwalk 20 140 600\nuntil screens~DiaryPage 600\nwait 30\nexpect screens~Dialog");
        game.Play("press A\nwait 15\nexpect screens!~Dialog\nexpect focus=DiaryWindow");
        game.Play("press A\nuntil screens~DiaryEpisodes 60");
    }

    [Fact]
    public void Who_closes_the_window_while_the_game_saves_finds_that_save()
    {
        using var game = Start();
        game.Play("start village_0 veteran");
        // Both saves and the Quit are put in before the game plays on. The save to slot 1 waits
        // until no SaveManager is alive any more, so finding slot 1 filled shows that closing the
        // window let the waiting save finish too.
        game.Do(world =>
        {
            world.Routines.Start(SaveTo(0));
            world.Routines.Start(SaveNext());
            world.Get<InputState>().Post(new(WindowEventKind.Quit));
        });
        game.Client.Play();
        Assert.NotNull(new SaveFolder(folder.FullName).Read().Data?.slot?[1]);

        // Without a window a write ends in its own frame.
        static IEnumerator SaveNext()
        {
            yield return SaveManager.SaveManagerAliveCheckAndWait();
            yield return SaveTo(1);
        }
    }

    [Fact]
    public void Who_loses_his_room_behind_the_last_fight_is_saved_on_the_road()
    {
        using var game = Start();
        game.Play("start river_0 veteran\nwait 30");
        game.Do(_ =>
        {
            Application.SetClearSaveAutoOpenFlg(true);
            OrvelEngine.Instance!.RequestRollbackToWorld();
        });
        game.Play("until script=world 600\nuntil loading=false 300\nwait 30");
        // The resume slot must name the map and not river_0, where the game was when the rollback
        // was asked for.
        Assert.Equal("world", new SaveFolder(folder.FullName).Read().Data?.slot?[SaveDataConst.RESUME_SLOT_NO]?.scriptName);
    }

    // The shore is reached with the last fight won, and the save after the credits still ahead.
    [Theory]
    [InlineData("river_0", 230, "river_0", false)]
    [InlineData("last_5", 325, "last_0", true)]
    public void A_stage_is_resumed_after_a_sudden_stop_without_being_saved_again(string script, int stage, string reached, bool hasWon)
    {
        using (var game = Start())
        {
            game.Play("start village_0 veteran");
            game.Do(_ => Application.SetClearSaveAutoOpenFlg(hasWon));
            game.Do(_ => OrvelEngine.Instance!.ChangeScript(script, isNewGame: 0, stage));
            // Waits for the sign that the game is saving, so that the bytes read below belong to
            // this stage and not to the start in the village. Leaving the using block then ends
            // the game without a Quit event.
            game.Complete(() => Until(() => SavingDisplay.Instance!.Owner.Active));
            game.Play($"until script={reached} 300\nuntil loading=false 300");
        }
        var file = new SaveFolder(folder.FullName).GetSaveFilePath();
        var saved = File.ReadAllBytes(file);

        using var next = Start();
        next.Play("start world");
        next.Complete(() => Resume(stage));
        next.Play($"until script={reached} 300\nuntil loading=false 300");
        Assert.Equal(saved, File.ReadAllBytes(file));
        next.Do(_ => Assert.Equal(hasWon, Application.GetClearSaveAutoOpenFlg()));

        static IEnumerator Until(Func<bool> condition)
        {
            yield return Wait.Until(condition);
        }
    }

    /// <summary>
    /// The places are how far the player has come when the game ends, each some presses further
    /// than the one before. For each of them the next start must arrive at one clear and unchanged
    /// money.
    /// </summary>
    [Theory]
    [InlineData("treasure")]
    [InlineData("letter")]
    [InlineData("result")]
    [InlineData("last question")]
    public unsafe void A_boss_that_has_fallen_is_beaten_once_and_its_splinter_heard_once_wherever_the_window_closes(string place)
    {
        const int Flats = 6;
        int money;
        using (var game = Start())
        {
            game.Play("start lava_1 veteran");
            var core = CoreOf(game);
            // Sets the count of clears back to zero, so the 1 expected at the end comes from this
            // fight alone.
            core.Blocks.Game->m_clear_top[Flats] = 0;
            BeatBoss(game, core);
            if (place != "treasure") game.Play("until selected=Rows 1800 press A\nwait 30");
            // Read before the steps that lead to the result and to the last question, so neither
            // of these may change the money, and nor may the resume.
            money = core.Roster.OwnBag.Money;
            if (place is "result" or "last question")
                game.Play("press B\nuntil screens~Dialog 30\nwait 15\npress Right\npress A\nuntil selected=Next 900");
            if (place == "last question")
                game.Play("press A\nuntil screens~ArtifactPick 90\nwait 120\npress A\nwait 10\npress A\nuntil screens~Dialog 150\nwait 15");
        }

        using var next = Start();
        next.Play("start world");
        next.Complete(() => Resume(stage: 0));
        next.Play("wait 30\nuntil loading=false 300");
        if (place != "last question") next.Play("until message~\"the fight was won\" 300\nuntil awaits=A 90\nwait 60");
        // Only a stop at the treasure leaves the splinter unheard, and the next game then tells
        // it. After the last question the test waits for no message about the victory either.
        Assert.Equal(place == "treasure", CoreOf(next).Remote.Spoils.IsUnheard(Flats));
        if (place == "treasure") next.Play("until message~\"I only called up\" 300 press A\nread 600");
        next.Play("confirm awaits=null 600\nuntil world.step=WAIT 600\nwait 45\nwalk 20 60 300");
        var caravan = CoreOf(next);
        Assert.Equal((1, money), (caravan.Land.Clears(Flats), caravan.Roster.OwnBag.Money));
    }

    [Theory]
    [InlineData("closed while he gathers")]
    [InlineData("killed when his hands are no longer free")]
    public void What_the_player_finds_behind_a_boss_is_kept_when_the_game_is(string end)
    {
        const int Apple = 624;
        int apples;
        using (var game = Start())
        {
            game.Play("start lava_1 veteran");
            var core = CoreOf(game);
            game.Play("until awaits=A 300\nconfirm awaits=null 600");
            game.Do(_ => core.World.Monsters.All.ToArray().First(monster => monster is { IsAlive: true, Row.Boss: true }).GiveUp());
            game.Play("wait 60");
            // The apple comes 60 frames after the boss has given up, so a save made at its fall
            // would lack it. One case then quits and plays to the end; the other presses Start,
            // waits 30 frames and is cut off, so its save must be done by then.
            core.Roster.OwnBag.Add(Apple, 1);
            apples = core.Roster.OwnBag.Count(Apple);
            if (end == "closed while he gathers")
            {
                game.Do(world => world.Get<InputState>().Post(new(WindowEventKind.Quit)));
                game.Client.Play();
            }
            else
            {
                game.Play("press Start\nwait 30");
            }
        }

        using var next = Start();
        next.Play("start world");
        next.Complete(() => Resume(stage: 0));
        Assert.Equal(apples, CoreOf(next).Roster.OwnBag.Count(Apple));
    }

    [Fact]
    public void Who_closes_the_window_when_the_last_fight_is_won_goes_on_at_the_shore()
    {
        const int Comet = 13, Shore = 325;
        int clears;
        using (var game = Start())
        {
            game.Play("start skyvo_1 veteran");
            // Counted before the fight, as the veteran start may already hold clears of this
            // dungeon. The test asks for exactly one more.
            clears = CoreOf(game).Land.Clears(Comet);
            BeatBoss(game, CoreOf(game));
            game.Play("until selected=Next 1800 press A");
        }

        using var next = Start();
        next.Play("start world");
        // Resume itself asserts that the file holds stage 325, which shows that the shore was
        // saved before the game ended. Script last_0 then follows from that stage.
        next.Complete(() => Resume(Shore));
        next.Play("until script=last_0 300");
        Assert.Equal(clears + 1, CoreOf(next).Land.Clears(Comet));
    }

    /// <summary>
    /// Saves the running game to a slot, and makes the file first if there is none that can be
    /// used. The error code is checked before Finish, and Finish must come, because others wait on
    /// SaveManagerAliveCheckAndWait until the manager is gone.
    /// </summary>
    internal static IEnumerator SaveTo(int slot)
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(false);
        if (!save.CheckSaveDataEnable(true)) yield return save.CreateSaveFile();
        yield return save.Save(slot);
        Assert.Equal(0, save.GetLastErrorCode());
        save.Finish();
    }

    /// <summary>
    /// Reads through the opening message, then brings each living monster down to a health of 1.
    /// That is not 0, so they still have to fall in the frames that "gather" plays. The caller must
    /// have started a stage with a boss.
    /// </summary>
    static void BeatBoss(GameRun game, Core core)
    {
        game.Play("until awaits=A 300\nconfirm awaits=null 600\nwait 30");
        game.Do(_ =>
        {
            foreach (var monster in core.World.Monsters.All)
                if (monster.IsAlive) monster.FollowHealth(1, monster.MostHealth);
        });
        game.Play("gather");
    }

    /// <summary>
    /// Run.Current is looked up inside Ask, while this game is the one being asked. Callers may
    /// keep the Core for the rest of that run, but must fetch another for the next start.
    /// </summary>
    static Core CoreOf(GameRun game) => game.Ask(() => Run.Current.Get<Border.Seat>().Core!);

    /// <summary>
    /// Continues from the resume slot as the game does after a start. It first asserts that the
    /// data loads with code 0 and holds the expected stage, where 0 stands for the map.
    /// Orvel_ResumeStartInit has to run before StartResumeData, and Finish waits until script name
    /// and stage have been read from the manager.
    /// </summary>
    static IEnumerator Resume(int stage)
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(false);
        Assert.Equal((0, stage), (save.LoadResumeData(), save.GetStageId()));
        // The services answer a first sign-in just now.
        NetworkManager.Sequencer!.SetAccountAutoSave();
        yield return null;
        QuendPluginIF.Orvel_ResumeStartInit();
        OrvelEngine.Instance!.StartResumeData(save.GetScriptName(), save.GetIsNewGame(), save.GetStageId());
        save.Finish();
    }

    /// <summary>
    /// Loads a slot and, if thenSaveTo is given, writes it to another slot with the same manager
    /// before any further play can change the game.
    /// </summary>
    static IEnumerator LoadFrom(int slot, int? thenSaveTo = null)
    {
        var save = new SaveManager(SaveLoadMode.Normal);
        yield return save.InitSaveManager(false);
        Assert.Equal(0, save.Load(slot));
        if (thenSaveTo is { } other) yield return save.Save(other);
        save.Finish();
    }

    /// <summary>
    /// Starts a game on the shared folder and lets 60 frames pass before a test acts on it. A null
    /// language leaves the choice to the save or the device.
    /// </summary>
    GameRun Start(LanguageType? language = null)
    {
        var game = new GameRun(new Options { DataFolder = folder.FullName, Language = language });
        game.Play("wait 60");
        return game;
    }
}
