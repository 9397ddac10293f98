/*
 * Saves a running game through SaveManager, changes or clears the live state, loads again and
 * compares what comes back. Manual saves go to numbered slots, while the auto-save has a resume
 * point of its own that keeps more of the scene. Where the file has to prove itself rather than
 * the memory, a second manager from Open does the reading. A save is handed to Complete before its
 * code or data is looked at. The later tests turn to refusals, files of another version and the
 * script changes that count as resume points.
 */
using System.Text.Json;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Web;
using Velmor.Game.WorldMap;
using static Velmor.Game.Save.SaveLoadErrCode;

namespace Velmor.Game.Tests.Save;

public class SlotTests : SaveRun
{
    [Fact]
    public void A_slot_loaded_into_another_game_saves_as_the_same_bytes()
    {
        // Noise needs the repairs of one load before it is a game that loads unchanged.
        Scramble(1);
        Complete(Store.SaveResumeData("river_0.cft", true, 12, 34));
        Store.LoadResumeData();
        Complete(Store.SaveResumeData("river_0.cft", true, 12, 34));
        // A value deep in the last tables stands for the whole core state: Scramble(2) overwrites
        // it, and the load has to bring it back.
        var letter = Member(8).m_letter_array[998].m_mesValue_array[3];

        Scramble(2);
        var next = Open();
        Assert.Equal(0, next.LoadResumeData());
        Assert.Equal(letter, Member(8).m_letter_array[998].m_mesValue_array[3]);
        // The script name comes back without its extension, and the new-game flag that went in as
        // true comes back as 1.
        Assert.Equal(("river_0", 1, 12, 34), (next.GetScriptName(), next.GetIsNewGame(), next.GetStageId(), next.GetMusicID()));
        Complete(next.SaveResumeData("river_0.cft", true, 12, 34));

        // The two saves were made at different moments, so the time is made equal before the
        // encoded bytes are compared; without this the test would fail on the clock alone.
        next.GetResumeSaveSlotData()!.SaveTime = Store.GetResumeSaveSlotData()!.SaveTime;
        Assert.Equal(SaveFormat.Encode(Store.data!), SaveFormat.Encode(next.data!));
    }

    [Fact]
    public void Every_option_comes_back_with_the_slot()
    {
        // The name is no option, and the languages of the texts are taken from the file when the game starts.
        var fields = typeof(OptionSettings).GetFields().Where(field =>
            field.Name is not (nameof(OptionSettings.m_PlayerName) or nameof(OptionSettings.m_OptTextLanguage)
                or nameof(OptionSettings.m_LocalOptTextLanguage))).ToList();
        var options = Application.optionSettings;
        // The index plus 2 gives the first field 2, the second 3 and so on, so that neighbouring
        // options differ and a mix-up between two of them shows. Byte tables are reversed instead
        // of numbered.
        foreach (var (index, field) in fields.Index()) field.SetValue(options, Another(field.GetValue(options)!, index + 2));
        options.m_LocalOptTextLanguage = LanguageType.FR;
        // What the core has of it counts.
        Game.m_workConst.m_bMark = options.m_OptPositionMark;
        var chosen = Values();
        Complete(Store.Save(1));

        options.RestoreDefault();
        // Proves that no option still holds its chosen value after the reset. Without this check
        // an option missing from the save could pass below simply because it had never changed.
        Assert.Empty(chosen.Intersect(Values()));
        var next = Open();
        Assert.Equal((0, LanguageType.FR), (next.Load(1), next.GetDspLanguageType()));
        Assert.Empty(chosen.Except(Values()));

        // The field name in front keeps equal values of two options apart in the set comparisons,
        // and the JSON form compares a byte table by its content instead of by its reference.
        List<string> Values() => [.. fields.Select(field => $"{field.Name} {JsonSerializer.Serialize(field.GetValue(options))}")];

        // A number that no option has by itself, nor in a save that lacks it.
        static object Another(object value, int number) => value switch
        {
            byte => (byte)number,
            byte[] table => table.Reverse().ToArray(),
            Enum => Enum.ToObject(value.GetType(), number),
            _ => throw new NotSupportedException($"Say here what else a {value.GetType().Name} can be."),
        };
    }

    [Fact]
    public void Flags_and_acquaintances_come_back_with_the_slot()
    {
        var history = NetworkManager.Database!.User.MatchingHistory.Save;
        Application.optionSettings.m_OptCrossPlatformPlay = 0;
        Application.SetImitationOpenFlg(3, true);
        Application.SetOpenedTutorialFlag(15, 1);
        history.Import([new(77, 1000)]);
        NetworkManager.Database.Friend.NewFriendTime = "2030";
        Complete(Store.Save(1));

        // The live flags and the history are emptied first, so what the assertions find can only
        // have come out of slot 1.
        Application.ResetImitation();
        Application.InitOpenedTutorialFlag();
        history.Import([]);
        Assert.Equal(0, Open().Load(1));

        Assert.True(NetworkManager.Sequencer!.UserUpdate.ClosedPlatform);
        Assert.Equal(1, Application.GetOpenedTutorialFlag(15));
        // Looks through 35 flags, not just number 3, to show that the load opens no other flag
        // among them.
        Assert.Equal([3], Enumerable.Range(0, 35).Where(Application.GetImitationOpenFlg));
        Assert.Equal([77, 1000], SavedAccount.MetPlayers());
        Assert.Equal(("2030", 1), (NetworkManager.Database.Friend.NewFollowerTime, SaveManager.GetLastSlot()));
    }

    [Fact]
    public void Options_alone_reach_the_saves_of_the_running_journey()
    {
        // The first village byte tells the journeys apart: slot 0 is saved with 1 and slot 1 with
        // 2, which is also what the running game still has when the options are saved.
        Game.m_village_top[0] = 1;
        Complete(Store.Save(0));
        Game.m_village_top[0] = 2;
        Complete(Store.Save(1));
        // The year changes after both saves and must stay out of them, because SaveOptions writes
        // options and not the progress of the game.
        Game.m_year = 9;
        Application.optionSettings.m_OptBGM_Vol = 7;
        Complete(Open().SaveOptions());

        var games = Open().data!.slot![..2].Select(slot => slot!.game!).ToArray();
        // Slot 0 belongs to the other journey and keeps its volume of 255, while slot 1 takes the
        // new 7.
        Assert.Equal([byte.MaxValue, 7], games.Select(game => game.SoundVolOpt![0]));
        Assert.DoesNotContain(games, game => game.Year == 9);
    }

    [Fact]
    public void A_manual_slot_differs_from_the_resume_point()
    {
        // The manual slot keeps one byte of this: 300 - 256 = 44, the number expected below.
        Member(2).m_food_array[0] = 300;
        Member(2).m_bonus = 4;
        Member(2).m_bonusCounter.m_cntDie = 5;
        Complete(Store.SaveResumeData("world.cft", false, 0, 0));
        // Set between the two saves, so the manual slot names caravan 3 as its first player while
        // the resume point keeps the player of the running game.
        Application.SetClearSaveCaravanNo(3);
        Complete(Store.Save(0));

        var (manual, resume) = (Store.GetSaveSlotData(0)!, Store.GetResumeSaveSlotData()!);
        Assert.Equal((44, 0, 0), (manual.caravan![2]!.Food![0], manual.caravan[2]!.Bonus, manual.caravan[2]!.BonusCounter_CntDie));
        Assert.Equal((4, 5), (resume.caravan![2]!.Bonus, resume.caravan[2]!.BonusCounter_CntDie));
        Assert.Equal((3, Game.m_player_top[0]), (manual.game!.Player![0], resume.game!.Player![0]));
        Assert.Equal((null, null), (manual.scriptName, manual.bitSpawn));
    }

    /// <summary>
    /// The first row is the one case that resumes the tutorial. The others leave it by a later
    /// page, another script, a later year, a clear count or a global word. Word 0 also gets the
    /// value 2 in the first row, which shows that a filled word does not matter by itself, only its
    /// place.
    /// </summary>
    [Theory]
    [InlineData("village_0.cft", 1, 1, 0, 0, true)]
    [InlineData("village_0.cft", 2, 1, 0, 0, false)]
    [InlineData("river_0.cft", 5, 1, 0, 0, false)]
    [InlineData("village_0.cft", 1, 2, 0, 0, false)]
    [InlineData("village_0.cft", 1, 1, 1, 0, false)]
    [InlineData("world.cft", 1, 1, 0, GlobalWord.WonDungeons, false)]
    [InlineData("world.cft", 1, 1, 0, GlobalWord.StandsAt, false)]
    [InlineData(SaveDataConst.MULTI_SAVE_NAME, 1, 1, 0, 0, false)]
    public void Resuming_goes_on_with_an_unfinished_tutorial(
        string script, int openedPage, int year, byte clears, int word, bool isTutorial)
    {
        (Game.m_year, Game.m_clear_top[11]) = (year, clears);
        var words = new long[SaveDataConst.ORVEL_GLOBAL_MAX];
        // A dungeon is won, or the caravan stands at the weir.
        words[word] = 2;
        // The core's table has to be written before the save, since the resume point takes its
        // script state from there and the load decides by it.
        QuendPluginIF.Orvel_WriteGlobalTBL(words);
        Application.SetOpenedTutorialFlag(openedPage, 1);
        Complete(Store.SaveResumeData(script, false, 10, 0));
        Assert.Equal(0, Store.LoadResumeData());
        Assert.Equal(isTutorial, Application.GetTutorialFlag());
    }

    /// <summary>
    /// A slot catches up when it is no older, has no less play time and belongs to the same
    /// journey. Equality is enough, as the first row shows; one second or one frame less, or
    /// another village byte, leaves the auto-save as the only copy.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, false)]
    [InlineData(-1, 0, 0, true)]
    [InlineData(0, -1, 0, true)]
    [InlineData(0, 0, 1, true)]
    public void An_auto_save_is_the_only_copy_until_a_slot_of_its_journey_catches_up(int seconds, int frames, byte village, bool expected)
    {
        Complete(Store.SaveResumeData("world.cft", false, 0, 0));
        Assert.True(Store.IsResumeDataOnlyCopy());
        Complete(Store.Save(2));
        var (slot, autoSave) = (Store.GetSaveSlotData(2)!, Store.GetResumeSaveSlotData()!);
        // Time and play time are set from the auto-save, so that the row alone decides the
        // difference and not the moment at which the slot was written.
        slot.SaveTime = autoSave.SaveTime.AddSeconds(seconds);
        slot.game!.PlayTime = autoSave.game!.PlayTime + frames;
        slot.game.Village![0] += village;
        Assert.Equal(expected, Store.IsResumeDataOnlyCopy());
    }

    [Fact]
    public void A_slot_with_a_short_table_or_a_wild_number_leaves_the_core_alone()
    {
        // One fault per entry: a missing part, a table of the wrong length, or a number or name
        // outside what the game accepts. A new check in the loader needs an entry here to be
        // covered.
        Action<SaveSlot>[] cuts =
        [
            slot => slot.game = null,
            slot => slot.script = new long[3071],
            slot => slot.texture = new ushort[4095],
            slot => slot.bitSpawn = new ulong[8],
            slot => slot.beforeScript = new byte[259],
            slot => slot.caravan = slot.caravan![..8],
            slot => slot.caravan![8]!.Item = new short[1099],
            slot => slot.caravan![8]!.Letter![998] = null,
            slot => slot.game!.TutorialFlg = [1],
            slot => slot.game!.Player![0] = 8,
            slot => slot.scriptName = "../world",
            slot => slot.scriptName = null,
            slot => slot.game!.Year = -1,
            slot => slot.caravan![0]!.Job = 8,
            slot => slot.caravan![0]!.Family = 4,
            slot => slot.caravan![0]!.Sex = 2,
            slot => slot.caravan![0]!.EquipPos![3] = 1099,
            slot => slot.caravan![0]!.CmdList![2] = -6451,
            slot => slot.caravan![0]!.Item![1099] = 1001,
        ];
        foreach (var cut in cuts)
        {
            // A fresh resume point for each round, so that a cut is tested alone and not on top of
            // the one before.
            Complete(Store.SaveResumeData("world.cft", false, 0, 0));
            cut(Store.GetResumeSaveSlotData()!);
            // Raised after the save, so the live year is one ahead of the stored one. A load that
            // wrote anything of the year before refusing would set it back and be noticed; the
            // tuple below runs the load first and reads the year after it.
            var year = ++Game.m_year;
            Assert.Equal(((int)SaveDataError, year), (Store.LoadResumeData(), Game.m_year));
        }
    }

    [Fact]
    public void Empty_and_wrong_slots_have_their_codes()
    {
        Assert.Equal((-1006, -1006, -2002), (Store.Load(1), Store.Load(4), Store.LoadResumeData()));
        Complete(Store.Save(0));
        // Index 4 is where the resume point lies, so a manual save there is refused, just as
        // Load(4) above is.
        Complete(Store.Save(4));
        Assert.Equal(SaveSlotError, Code);
        Complete(Store.DeleteSlot(0));
        Assert.Equal((OK, false), (Code, Open().CheckSaveDataEnable(false)));
        Complete(Store.DeleteSlot(0));
        Assert.Equal(SaveSlotError, Code);

        // A file that cannot be read is not the same as a missing one: both kinds of save are
        // refused with codes of their own, and the damaged text stays as it was.
        File.WriteAllText(Folder.GetSaveFilePath(), "damaged");
        Complete(Store.InitSaveManager(false));
        Complete(Store.Save(0));
        Assert.Equal(SaveDataError, Code);
        Complete(Store.SaveResumeData("world.cft", false, 0, 0));
        Assert.Equal((SaveDataNoFile, -1008), (Code, Store.Load(0)));
        Assert.Equal("damaged", File.ReadAllText(Folder.GetSaveFilePath()));
    }

    [Fact]
    public void A_file_of_another_version_stays_beside_the_one_that_a_manual_save_begins()
    {
        // The second round finds the copy of the first one in place, so its own copy has to take
        // the next free name, with .2 at the end.
        foreach (var copy in new[] { ".version6", ".version6.2" })
        {
            Folder.Write(new SaveData { save_data_ver = 6, slot = [new SaveSlot(), new SaveSlot(), null, null, null] });
            var old = File.ReadAllBytes(Folder.GetSaveFilePath());
            var next = Open();
            // An auto-save may not begin a new file over one of another version; it ends with
            // Uninitialized, and the decision is left to a manual save.
            Complete(next.SaveResumeData("world.cft", false, 0, 0));
            Assert.Equal((int)Uninitialized, next.GetLastErrorCode());

            // With no room on the disk the old file must still lie under its usual name, byte for
            // byte.
            Folder.Disk = BreakingDisk.Full;
            Complete(next.Save(2));
            Assert.Equal((int)SaveSpaceError, next.GetLastErrorCode());
            Assert.Equal(old, File.ReadAllBytes(Folder.GetSaveFilePath()));

            Folder.Disk = new SaveDisk();
            Complete(next.Save(2));
            Complete(next.Save(3));
            // Slots 0 and 1 of the old file are not carried over. The second save goes into the
            // file that the first one began and sets nothing aside, which the count of three files
            // below confirms.
            Assert.Equal([2, 3], Enumerable.Range(0, 5).Where(Open().IsSaveDataSlot));
            Assert.Equal(old, File.ReadAllBytes(Folder.GetSaveFilePath(copy)));
        }
        Assert.Equal(3, Directory.GetFiles(Folder.m_SavePATH).Length);
    }

    [Fact]
    public void An_auto_save_makes_a_missing_file()
    {
        File.Delete(Folder.GetSaveFilePath());
        Complete(Store.InitSaveManager(false));
        Complete(Store.SaveResumeData("world.cft", false, 0, 0));
        Assert.Equal((OK, true), (Code, Open().CheckResumeDataEnable()));
    }

    /// <summary>
    /// The answer hangs on script, stage, new-game flag and leader together: river_0 at stage 12
    /// counts with leader -1, but not at stage 0 or as a new game, while world.cft counts at stage
    /// 0 and not at 12.
    /// </summary>
    [Theory]
    [InlineData("last_5.cft", false, 325, 0, true)]
    [InlineData("last_4.cft", false, 320, 0, false)]
    [InlineData("river_0.cft", false, 12, -1, true)]
    [InlineData("river_0.cft", false, 0, 0, false)]
    [InlineData("river_0.cft", true, 12, 0, false)]
    [InlineData("world.cft", false, 0, 0, true)]
    [InlineData("world.cft", false, 12, -1, false)]
    public void Some_script_changes_are_resume_points(string script, bool isNewGame, int stage, int leader, bool expected)
    {
        Game.m_player_top[0] = leader;
        Assert.Equal(expected, SaveManager.CheckResumeTiming(script, isNewGame, stage));
        // The same call is made again from inside a room, where even the rows that were true
        // before must give false.
        FakeRoom.Join(Controller, seat: 0);
        Assert.False(SaveManager.CheckResumeTiming(script, isNewGame, stage));
    }

    [Fact]
    public void The_mark_of_the_entry_dialog_skips_one_resume_point()
    {
        Game.m_player_top[0] = 0;
        WorldMapDialog.ResumeSave_OptVAL = 1;
        Assert.True(SaveManager.CheckResumeTiming("river_0.cft", false, 12));
        // The order of these calls matters, because the check uses up the mark: river_0 leaves it
        // standing, the first world.cft is skipped for it, and the second counts again.
        Assert.False(SaveManager.CheckResumeTiming("world.cft", false, 0));
        Assert.True(SaveManager.CheckResumeTiming("world.cft", false, 0));
    }
}
