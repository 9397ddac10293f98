/*
 * Drives the save and load window from the world map with played keys and taps, and checks what it
 * shows against what the save file then holds. All tests but the one about the save after the
 * ending begin with OpenChoice, which travels to the map, puts the FailingDisk under the game's
 * SaveFolder, lets the test prepare the file and stops at the choice between saving and loading.
 * From there a test goes into the list of panels and answers the dialogs in the order they come.
 * Game, disk and file are shared by these steps, so each relies on where the last one left the
 * cursor.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;
using Velmor.Scenarios.Rooms;

namespace Velmor.Scenarios;

public sealed class SaveWindowTests : WorldMapRun
{
    /// <summary>
    /// Gives the list time to finish opening before the next key or tap goes to it.
    /// </summary>
    const string ListStands = "wait 50";

    readonly FailingDisk disk = new();

    SaveFolder Folder => Run.Client.Ask(world => world.Get<SaveFolder>());

    SaveLoadWindow Window => Run.Find<SaveLoadWindow>();

    /// <summary>
    /// Panel 0 is the resume panel, and panel n + 1 shows entry n of the file's slots: a save that
    /// fills entry 1 appears on Panels[2].
    /// </summary>
    SaveLoadSlotItem[] Panels => [.. Window.Owner.Children.Select(child => child.Get<SaveLoadSlotItem>()).OfType<SaveLoadSlotItem>()];

    bool IsFileHeld => Ask(SaveManager.IsSaveManagerAlive);

    [Fact]
    public void The_first_save_makes_the_file_and_only_a_filled_slot_asks()
    {
        OpenChoice(() => File.Delete(Folder.GetSaveFilePath()));
        Run.Play("press A");
        Run.Answer(SystemText.Load_NoSaveDataFile, MenuText.Load_Close);
        Run.Play($"{ListStands}\npress Down\npress A");
        Run.Answer(MenuText.Save_SaveEnd, MenuText.Close);
        Assert.Equal([false, true, false, false, false], FilledSlots());
        Assert.Equal([false, false, true, false, false], Panels.Select(panel => panel.ShowsData));
        Assert.Equal(2, Ask(() => ApplicationController.Instance!.SaveSlotNo));

        // Answering No and tapping the resume panel must both leave this count as it is. The beep
        // shows that the tap did arrive and was refused.
        var writes = disk.Writes;
        Run.Play("press A");
        Run.Answer(MenuText.Save_SaveConfirm, MenuText.No);
        Run.Play("tap Panel0\nwait 5");
        Assert.Equal(SE.BEEP, Sounds[^1]);
        Assert.Equal(writes, disk.Writes);
    }

    /// <summary>
    /// Saving skips Panel0, so Up from 1 wraps round to 4 and Down from there returns to 1. Loading
    /// lets the cursor onto Panel0, and also onto Panel2, although that one is not enabled.
    /// </summary>
    [Theory]
    [InlineData("Save", new[] { 1, 4, 1, 2 }, new[] { false, true, true, true, true })]
    [InlineData("Load", new[] { 1, 0, 1, 2 }, new[] { true, true, false, false, false })]
    public void Cursor_and_panels_follow_what_can_be_done(string choice, int[] way, bool[] enabled)
    {
        OpenChoice(() => Store(file => file.SaveResumeData("world", false, 0, 0), file => file.Save(0)));
        Run.Play($"tap {choice}");
        if (choice == "Load") Run.Answer(MenuText.Load_Notice, MenuText.Load_Close);
        Run.Play(ListStands);
        Assert.Equal(enabled, Panels.Select(panel => panel.slotEnableFlag));
        // ToArray plays the lines one by one, and each number is read before the next key is
        // pressed. The leading wait only reads where the cursor starts.
        Assert.Equal(way, new[] { "wait 1", "press Up", "press Down", "press Down" }.Select(line =>
        {
            Run.Play($"{line}\nwait 3");
            return Window.selectSlotNo;
        }).ToArray());

        Run.Play("press B\nuntil screens~SaveOrLoad 30\nwait 12\npress B\nuntil world.step=SELECT 90");
        Assert.False(IsFileHeld);
    }

    [Fact]
    public void A_failed_save_says_why_and_can_be_tried_again()
    {
        OpenChoice();
        disk.Error = FailingDisk.Full;
        Run.Play($"press A\n{ListStands}\npress A");
        Run.Answer(SystemText.Save_SaveSpaceError, MenuText.Close);

        // The failure is no reason to offer a new file.
        Run.Play($"press B\nuntil screens~SaveOrLoad 30\nwait 12\npress A\n{ListStands}\nexpect focus=SaveLoadController");
        // A plain IOException has no disk-full code, so it must bring the general message with
        // Retry, not the one about space. The error is lifted once the dialog has the focus: the
        // failed write is over by then, and the retry is still to come.
        disk.Error = new IOException();
        Run.Play("press A\nuntil focus=DialogBoxController 30");
        disk.Error = null;
        Run.Answer(MenuText.Save_SaveFailed, MenuText.Retry);
        Run.Answer(MenuText.Save_SaveEnd, MenuText.Close);
        Assert.True(FilledSlots()[0]);
    }

    [Fact]
    public void A_damaged_slot_counts_as_deleted_only_when_it_is()
    {
        OpenChoice(() => Store(file =>
        {
            // An empty SaveSlot is present but can't be loaded. Save(0) writes it out together
            // with slot 0, and it appears on Panel4.
            file.data!.slot![3] = new SaveSlot();
            return file.Save(0);
        }));
        Run.Play("tap Load");
        Run.Answer(MenuText.Load_Notice, MenuText.Load_Close);
        Run.Play($"{ListStands}\ntap Panel4");
        Run.Answer(MenuText.Load_LoadConfirm, MenuText.Yes);
        Run.Play("until focus=DialogBoxController 90\nwait 20\npress A\nwait 20\ntap Panel4");
        Run.Answer(MenuText.Load_LoadConfirm, MenuText.Yes);
        // Set after the load has been confirmed, so it is the deletion that fails. The panel must
        // go on showing the slot until the retry has been written.
        disk.Error = new IOException();
        Run.Answer(MenuText.Load_LoadFailed_DataBroken, MenuText.Load_Delete);
        Assert.True(Panels[4].ShowsData);

        disk.Error = null;
        Run.Answer(MenuText.Save_SaveFailed, MenuText.Retry);
        Run.Answer(MenuText.Load_DeleteEnd, MenuText.Close);
        Assert.False(Panels[4].ShowsData || FilledSlots()[3]);
    }

    [Fact]
    public void The_save_after_the_ending_insists_on_a_readable_file_and_asks_before_it_is_left()
    {
        Arrive(app => app.SetClearSaveAutoOpenFlg(true));
        File.WriteAllText(Folder.GetSaveFilePath(), "not a save");
        Run.Answer(SystemText.Load_LoadSaveFileFailed, MenuText.No);
        Run.Answer(SystemText.Load_LoadSaveFileFailed, MenuText.Yes);
        // Leaving before a save brings a question; after one, the last B leads to the title
        // without any.
        Run.Play($"{ListStands}\npress B");
        Run.Answer(MenuText.ClearSaveExitConfirmation, MenuText.No);
        Run.Play("press A");
        Run.Answer(MenuText.Save_SaveEnd, MenuText.Close);
        Run.Play("press B\nuntil scene=Title 300");
    }

    /// <summary>
    /// The resume data of river_0 starts that script, and its stage id 230 comes out as stage=23.
    /// With MULTI_SAVE_NAME and stage 0 the game goes on at the map instead.
    /// </summary>
    [Theory]
    [InlineData("river_0", 230, "script=river_0")]
    [InlineData(SaveDataConst.MULTI_SAVE_NAME, 0, "world.step=SELECT")]
    public void The_resume_panel_starts_its_script_unless_it_is_the_auto_save_of_a_room(string script, int stageId, string outcome)
    {
        OpenChoice(() => Store(file => file.SaveResumeData(script, false, stageId, 0)));
        // The diary of another journey.
        Do(() => WorldMapAssetLoader.Instance!.ResetDiaryEntries());
        LoadResumePanel();
        Run.Play($"until {outcome} 200\nuntil loading=false 200\nuntil covers!~fill 200");
        Assert.False(IsFileHeld);
        // The entries were reset after the file had been stored, so those found here must have
        // come out of the file.
        if (stageId == 0) Assert.NotEmpty(Ask(() => WorldMapAssetLoader.Instance!.GetDiaryEntries()));
        if (stageId != 0) Run.Play("expect stage=23\nwait 30\npress Y\nuntil screens~InGameMenu 30");
    }

    [Theory]
    [InlineData(0, "thief_1")]
    [InlineData(13, "last_0")]
    public void What_follows_a_victory_in_a_room_begins_when_the_menu_closes_behind_its_auto_save(int dungeon, string scene)
    {
        const int HasMetThieves = 111;
        OpenChoice(() =>
        {
            Run.InCore(core =>
            {
                core.Progress[HasMetThieves] = dungeon != 0;
                core.Land.IsComplete = false;
                core.Land.Clear(dungeon);
            });
            Store(file => file.SaveResumeData(SaveDataConst.MULTI_SAVE_NAME, false, 0, 0));
        });
        LoadResumePanel();
        // After 60 frames the script must still be world, because it is B closing the menu that
        // sets the scene off.
        Run.Play($"until world.step=SELECT 200\nwait 60\nexpect script=world\npress B\nuntil script={scene} 300");
    }

    [Fact]
    public unsafe void What_the_player_has_missed_in_a_room_is_told_before_the_map_behind_its_auto_save()
    {
        OpenChoice(() =>
        {
            Run.InCore(core => core.Blocks.Global[GlobalWord.UnheardSplinters] = 1);
            Store(file => file.SaveResumeData(SaveDataConst.MULTI_SAVE_NAME, false, 0, 0));
        });
        LoadResumePanel();
        Run.Play("until message~\"The new splinter\" 300\nexpect covers~fill");
    }

    [Fact]
    public void A_change_of_scene_gives_the_file_up()
    {
        OpenChoice();
        // 14 frames are fewer than the 50 of ListStands, so the change of scene catches the window
        // while it is still opening.
        Run.Play("press A\nwait 14");
        Do(() => OrvelEngine.Instance!.RequestGoToTitle());
        Run.Play("until screens~Prompt 400");
    }

    [Fact]
    public unsafe void A_saved_game_is_continued_after_a_restart()
    {
        OpenChoice(() => Do(() =>
        {
            (GameProxy.gameWork->m_year, GameProxy.gameWork->m_location) = (12, 44);
            ConvertUtils.UnicodeToSJIS("はしばみ\0", GameProxy.gameWork->m_village_top);
        }));
        Run.Play($"press A\n{ListStands}\ntap Panel3");
        Run.Answer(MenuText.Save_SaveEnd, MenuText.Close);

        // The second game has saves of its own, so the save is read from the first game's folder,
        // given another server and written over there.
        using var launch = new Launch();
        var (_, saved) = Folder.Read();
        saved!.SelectServer = RegionType.EU;
        launch.Saves.Create();
        launch.Saves.Write(saved);
        // Played twice below: the list must also open after it has been left with B for the title.
        const string Continue = "until screens~Prompt 400\nwait 2\npress X\nwait 5\ntap Continue\nuntil screens~SaveSlots 600\n"
            + ListStands;
        var again = launch.Run;
        again.Play($"{Continue}\npress B\nuntil scene=Title 300\n{Continue}");
        // No game runs yet whose village the place could be named after.
        var panel = again.Find<SaveLoadWindow>().Owner.Find("Panel3")!;
        Assert.Equal(
            again.Ask(() => GameTextManager.GetText(MenuText.VillageName, "はしばみ")), panel.Find("Data/Place")!.Get<Label>()!.Text);
        // No game is running that could be lost, so the cursor begins on Yes.
        again.Play("tap Panel3\nuntil focus=DialogBoxController 90\nwait 15\npress A\nwait 15");
        again.Answer(MenuText.Load_LoadEnd, MenuText.Close);
        again.Play("until world.step=WAIT 300\nwait 60\nexpect player.money=12100");
        var hud = again.Find<WorldMapUIController>().Owner;
        Assert.Equal("Digit2", hud.Find("Hud/Border/Top/Year/Number/Units")!.Get<Image>()!.Sprite!.Name);
        Assert.True(hud.Find("Hud/Area/Plate")!.IsActive);
    }

    bool[] FilledSlots() => [.. Folder.Read().Data!.slot!.Select(slot => slot is not null)];

    /// <summary>
    /// prepare runs after the disk has been exchanged and before the menu opens. Its writes
    /// therefore go through FailingDisk and count in Writes, and the window meets the file as
    /// prepare left it.
    /// </summary>
    void OpenChoice(Action? prepare = null)
    {
        Travel();
        Folder.Disk = disk;
        prepare?.Invoke();
        OpenMenu(WorldMapMenuController.MenuKind.SAVE_LOAD);
        Run.Play("wait 5\npress A\nuntil screens~SaveOrLoad 120\nwait 12");
    }

    /// <summary>
    /// Presses A without moving the cursor, so it needs the list to open on the resume panel, as it
    /// does for callers that store nothing but resume data.
    /// </summary>
    void LoadResumePanel()
    {
        Run.Play("tap Load");
        Run.Answer(MenuText.Load_Notice, MenuText.Load_Close);
        Run.Play($"{ListStands}\npress A");
        Run.Answer(MenuText.Load_LoadConfirm, MenuText.Yes);
        Run.Answer(MenuText.Load_LoadEnd, MenuText.Close);
    }

    /// <summary>
    /// Changes the file through a SaveManager of its own, without a window. Each step is a routine
    /// that runs to its end before the next begins, and Finish comes last, so that the window
    /// opened afterwards finds no other manager at work.
    /// </summary>
    void Store(params Func<SaveManager, System.Collections.IEnumerator>[] steps)
    {
        var file = Ask(() => new SaveManager(SaveLoadMode.Normal));
        Run.Complete(() => file.InitSaveManager(suppressWarning: true));
        foreach (var step in steps) Run.Complete(() => step(file));
        Do(file.Finish);
    }
}
