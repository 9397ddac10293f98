/*
 * Follows a script change from the request to the moment the core runs the new script. Tests ask
 * the driver for a change, let LongEnough frames pass and compare the calls the core received, the
 * scenes that are open and the loading picture. They cover the order of the steps, requests that
 * meet or wait for each other, resets, failures and the return to the title. Told holds what the
 * core heard since the last Play, and Core.Calls also shows the updates.
 */
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Status = Velmor.Game.CoreBridge.OrvelEngine.ScriptLoadStatus;

namespace Velmor.Game.Tests.CoreBridge;

public sealed unsafe class ScriptChangeTests : JourneyTest
{
    /// <summary>
    /// The prefix leaves out ScriptChanging, so this lists only the scripts that were fully brought
    /// in, in their order.
    /// </summary>
    string[] Loaded => [.. Told.Where(call => call.StartsWith("ScriptChanged"))];

    [Fact]
    public void The_first_change_brings_the_tables_and_the_core_rests_until_its_end()
    {
        // The core is allowed to run from the start, so only the load itself can keep it at rest.
        Driver.SetExecutable(true);
        Driver.ChangeScript("village_0", isNewGame: 1, stageId: 0);
        Frames(LongEnough);

        // Core.Calls includes updates, so these first eight entries also prove that none ran
        // between the first step and ScriptChanged. InitNewGame appears because isNewGame is 1.
        Assert.Equal(
            [
                "ScriptChanging(village_0.cft)", "Destroy", "SetLanguage(2, 2)", "LoadCfd(us:param us:c_system us:mail_tbl us:newbattle)",
                "Load(village_0, words of village_0)", "InitNewGame", "ScriptChanged(village_0.cft, 1)", "Orvel_Update(112, 80000101)",
            ],
            Core.Calls.Take(8));
        Assert.Equal(["Start"], SceneNames);
    }

    [Fact]
    public void Tables_are_read_again_only_for_another_language()
    {
        Play("village_0");
        Driver.ChangeScript("river_0", 0, 0);
        Frames(LongEnough);
        // The second script in the same language needs neither Destroy nor LoadCfd; only its own
        // data and words are loaded.
        Assert.Equal(["ScriptChanging(river_0.cft)", "Load(river_0, words of river_0)", "ScriptChanged(river_0.cft, 1)"], Told);

        Application.Set_OptTextLanguage(LanguageType.FR);
        Driver.DeleteSystemData();
        Driver.ChangeScript("village_0", 0, 0);
        Frames(LongEnough);
        Assert.Contains("LoadCfd(fr:param fr:c_system fr:mail_tbl fr:newbattle)", Told);
        Assert.Contains("Load(village_0, words of village_0)", Told);
    }

    [Fact]
    public void The_loading_picture_stands_until_the_core_has_all_it_needs()
    {
        Play("village_0");
        Assert.True(LoadingPicture.Owner.Active);

        // The end of the load does not take the picture away; this later report from the core
        // does.
        Report(OrvelScriptStep.WAIT_FINISH);
        Assert.False(LoadingPicture.Owner.Active);
        Assert.True(Driver.CheckScriptLoadEnd());
    }

    [Fact]
    public void Of_two_requests_in_one_frame_the_second_is_loaded_and_one_during_a_load_waits()
    {
        List<string> executed = [];
        Driver.ChangeScript("village_0", 0, 0, onExecute: () => executed.Add("village"));
        Driver.ChangeScript("river_0", 0, 0, onExecute: () => executed.Add("river"));
        Frames(1);
        Driver.ChangeScript("qarn_8", 0, 0, onExecute: () => executed.Add("late"));
        // Both requests of the first frame have run their callback, though only river_0 will be
        // loaded. The third came during the load, so its callback has not run yet.
        Assert.Equal(["village", "river"], executed);

        Frames(LongEnough);
        Assert.Equal(["ScriptChanged(river_0.cft, 1)", "ScriptChanged(qarn_8.cft, 1)"], Loaded);
    }

    [Fact]
    public void A_request_that_waits_for_the_opening_holds_up_those_behind_it()
    {
        // Only this request asks to wait, but river_0 queues behind it and must wait too. Once the
        // report comes, both are taken together and the later one wins.
        Driver.ChangeScript("village_0", 0, 0, shouldWaitForScriptInitialized: true);
        Driver.ChangeScript("river_0", 0, 0);
        Frames(LongEnough);
        Assert.Empty(Told);

        Report(OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED);
        Frames(LongEnough);
        Assert.Equal(["ScriptChanged(river_0.cft, 1)"], Loaded);
    }

    [Fact]
    public void A_change_that_the_title_cuts_short_lets_later_ones_through()
    {
        SceneLoader.RegisterChangeSceneAsync("Title", null, LoadSceneMode.Single);
        Driver.ChangeScript("village_0", 0, 0);
        Frames(1);
        // The reset stops the change after its first frame. If the driver still took it for
        // running, river_0 would wait forever.
        YieldoManager.Instance!.OnResetGame();

        Driver.ChangeScript("river_0", 0, 0);
        Frames(LongEnough);
        Assert.Equal(["ScriptChanged(river_0.cft, 1)"], Loaded);
    }

    [Fact]
    public void The_resumed_ending_plays_on_the_empty_map_and_remembers_the_leader()
    {
        // The work record lives on this method's stack and is registered by address, so the frames
        // that read it have to run before the method returns. Its first player, 5, is the number
        // expected as the leader below.
        var game = new CGameWork();
        game.m_player_top[0] = 5;
        GameProxy.RegisterWork((nint)(&game), (int)GameProxy.WorkType.GameWork);

        Driver.StartResumeData("kq44_3", 0, 0);
        Frames(LongEnough);

        Assert.Equal(["stg999map000"], SceneNames);
        Assert.Equal(5, Application.GetClearSaveCaravanNo());
    }

    [Fact]
    public void A_script_that_cannot_be_read_leads_to_the_title()
    {
        // Frames run singly up to the one in which the load fails, so the picture is checked
        // before the way to the title begins.
        Driver.ChangeScript("nowhere_0", 0, 0);
        while (Driver.loadStatus != Status.Failed) Frames(1);
        Assert.False(LoadingPicture.Owner.Active);

        Frames(LongEnough);
        Assert.Equal(["ScriptChanged(qarn_9.cft, 1)"], Loaded);
        Assert.Contains("The script nowhere_0.cft can't be read.", Complaints);
    }

    [Fact]
    public void A_listener_that_fails_keeps_neither_the_others_nor_the_script_waiting()
    {
        var hasHeard = false;
        // The failing listener is added first; otherwise the second would be heard even if the
        // exception stopped the round.
        OrvelEngine.onChangeScript += () => throw new InvalidOperationException("broken");
        OrvelEngine.onChangeScript += () => hasHeard = true;
        Driver.ChangeScript("village_0", 0, 0);
        Frames(LongEnough);
        Assert.True(hasHeard);
        Assert.Equal(["ScriptChanged(village_0.cft, 1)"], Loaded);
    }

    [Fact]
    public void Asking_for_the_title_twice_starts_one_return_which_ends_the_stepping()
    {
        Play("village_0");
        Driver.RequestGoToTitle();
        Frames(2);
        // The second request comes while the first return is under way and must not bring the
        // title's script in twice.
        Driver.RequestGoToTitle();
        Frames(LongEnough);
        Assert.Equal(["ScriptChanged(qarn_9.cft, 1)"], Loaded);

        // After the request for the title, the scene name given here no longer counts: Title
        // opens, the stepping ends and the script name is cleared.
        OrvelEngine.LoadScene("any name");
        Frames(LongEnough);
        Assert.Equal(["Title"], SceneNames);
        Assert.False(Driver.IsExecOrvel);
        Assert.Equal("", Driver.GetCurrentScriptName());
    }

    [Fact]
    public void A_missing_system_table_is_tried_again_with_the_next_script()
    {
        // With one table missing, the set must not count as loaded, or the next script in the same
        // language would skip LoadCfd.
        File.Move(PathOf("us/mail_tbl.cfd"), PathOf("aside"));
        Play("village_0");
        Assert.Contains(Complaints, text => text.StartsWith("System Data null!"));

        File.Move(PathOf("aside"), PathOf("us/mail_tbl.cfd"));
        Driver.ChangeScript("river_0", 0, 0);
        Frames(LongEnough);
        Assert.Contains(Told, call => call.StartsWith("LoadCfd"));
    }

    [Theory]
    [InlineData("param", false, "us:param")]
    [InlineData("param", true, "none")]
    [InlineData("nothing", false, "none")]
    public void The_task_for_a_single_table_ends_after_its_one_answer(string name, bool isUnreadable, string answer)
    {
        // Holding the file open without sharing makes a second opening fail, which gives a table
        // that exists but can't be read.
        using var locked = isUnreadable ? File.Open(PathOf("us/param.cfd"), FileMode.Open, FileAccess.ReadWrite, FileShare.None) : null;
        // The record carries only the address of the zero-terminated name, so the bytes must stay
        // pinned until the task has finished.
        fixed (byte* text = System.Text.Encoding.UTF8.GetBytes(name + '\0'))
            Finish(Ask(FuncLP.LoadCfd, new LoadCfdParam { fname = (nint)text, address = 77 }));

        Assert.Equal([$"CreateCfd(77, {answer})"], Told);
    }
}
