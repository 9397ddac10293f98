/*
 * Checks how a script change behaves while the player sits in a room with others. The constructor
 * joins a fake room at seat 1 and adds the synchronizer that holds the host's id and flags. Tests
 * then start a script, change the room, the host or the app's state, and let frames pass. The
 * outcome is read from room.Calls for what the room was asked to do and from Told for what the
 * core heard.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Session;
using Velmor.Game.Sync;
using Velmor.Net.Client.Core;
using Status = Velmor.Game.CoreBridge.OrvelEngine.ScriptLoadStatus;

namespace Velmor.Game.Tests.CoreBridge;

public sealed class RoomScriptTests : JourneyTest
{
    /// <summary>
    /// The call expected when a room is given up during a script change; a lost link or a
    /// suspension is expected with other arguments.
    /// </summary>
    const string LeavesForTheWorldMap = "ForcedLeave(False, False, True)";

    readonly FakeRoom room;
    readonly UniqueDataSynchronizer shared;

    public RoomScriptTests()
    {
        room = FakeRoom.Join(Controller, seat: 1);
        shared = Controller.Add<UniqueDataSynchronizer>();
        // It would end itself without a real room.
        shared.Enabled = false;
    }

    /// <summary>
    /// True once the core has been told that the new script is in place, which must not happen
    /// while members are missing.
    /// </summary>
    bool HasChanged => Told.Contains("ScriptChanged(river_0.cft, 1)");

    [Fact]
    public void The_script_begins_in_the_game_scene_once_all_members_have_it()
    {
        WaitForMembers();
        Assert.False(HasChanged);
        // The game scene is already there during the wait; only the core's start is held back.
        Assert.Equal(["Game"], SceneNames);

        room.HaveMembersArrived = true;
        Frames(2);
        Assert.True(HasChanged);
        Assert.Empty(room.Calls);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_host_or_a_minute_without_the_others_ends_the_room(bool changesHost)
    {
        WaitForMembers();
        // 55 seconds on top of the frames in WaitForMembers are still within the limit; 5 more
        // bring the wait past a minute and end the room.
        Frames(55 * Clock.FrameRate);
        Assert.Empty(room.Calls);

        if (changesHost) shared.hostUid.Value = new SharedUID { id = 7 };
        Frames(changesHost ? 2 : 5 * Clock.FrameRate);
        Assert.Equal([LeavesForTheWorldMap], room.Calls);
        Assert.Equal(Status.Failed, Driver.loadStatus);
        // Even a failed load has to count as initialized, or whoever waits for that flag would
        // wait for good.
        Assert.True(Driver.IsScriptInitialized.CurrentValue);
        Assert.False(HasChanged);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Another_host_ends_the_room_only_until_the_core_has_begun_the_script(bool hasBegun, int leaves)
    {
        Driver.ChangeScript("river_0", 0, 230);
        Frames(LongEnough);
        // This report marks the point after which a new host no longer ends the room.
        if (hasBegun) Report(OrvelScriptStep.SEND_STEP_SCRIPT_LOADED);

        shared.hostUid.Value = new SharedUID { id = 7 };
        // The second change of host checks that the room is left once and not once per change.
        shared.hostUid.Value = new SharedUID { id = 8 };
        Assert.Equal(leaves, room.Calls.Count);
    }

    /// <summary>
    /// Neither a relative nor an absolute path may be used as a script name: the core must hear
    /// nothing, and the room is left.
    /// </summary>
    [Theory]
    [InlineData("../fr/param")]
    [InlineData("/etc/passwd")]
    public void A_script_name_that_is_a_path_ends_the_room(string name)
    {
        Driver.ChangeScript(name, 0, 0);
        Frames(LongEnough);
        Assert.Empty(Told);
        Assert.Equal([LeavesForTheWorldMap], room.Calls);
    }

    [Fact]
    public void A_room_that_was_lost_on_the_way_to_its_stage_leads_back_to_the_world_map()
    {
        RoomManager.IsStartMulti = true;
        // The link is gone before the script is played, so arriving at the stage has to notice it
        // and undo the multiplayer start.
        room.IsRoomConnected = false;
        Play("river_0");

        Assert.Equal(["ForcedLeave(True, True, True)"], room.Calls);
        Assert.Equal(RoomReconnectState.ReturnToWorld, room.Reconnectable);
        Assert.False(RoomManager.IsStartMulti);
    }

    [Fact]
    public void A_link_that_breaks_on_the_way_to_a_room_s_stage_makes_that_no_resume_point()
    {
        List<string> log = [];
        World.Log.Written += (_, text) => log.Add(text);
        Driver.ChangeScript("river_0", 0, 230);
        room.IsRoomConnected = false;
        Frames(LongEnough);
        // Reaching the end of the load is checked first; without it, the missing save entry would
        // also hold for a load that never got that far.
        Assert.Contains(log, line => line.StartsWith("LoadScript: End"));
        Assert.DoesNotContain(log, line => line.StartsWith("SaveManager"));
    }

    [Fact]
    public void The_way_to_the_title_waits_until_the_room_is_left()
    {
        Driver.RequestGoToTitle();
        Frames(LongEnough);
        Assert.Empty(Told);

        // Frames alone must not lead to the title; only this callback, which reports that the room
        // has been left, lets the script change begin.
        room.Left!();
        Frames(LongEnough);
        Assert.Contains("ScriptChanged(qarn_9.cft, 1)", Told);
    }

    [Fact]
    public void After_a_suspension_the_core_is_parked_and_the_room_is_joined_anew()
    {
        Driver.ChangeScript("river_0", 0, 230);
        // The suspension falls into a running load, so the room is not touched until the core
        // reports the script as initialized.
        World.ReportSuspended(true);
        World.ReportSuspended(false);
        Frames(LongEnough);
        Assert.Empty(room.Calls);

        Report(OrvelScriptStep.SEND_STEP_SCRIPT_INITIALIZED);
        // Calls made for river_0 are dropped here, so the list below starts with the parking
        // script.
        Core.Calls.Clear();
        Frames(LongEnough);
        Assert.Equal(["ForcedLeave(True, True, False)", "CheckScript", "TryLastJoin"], room.Calls);
        // Orvel_Update calls are filtered out so that they take none of the four places compared.
        // Orvel_LateUpdate passes the filter, as its name starts differently.
        Assert.Equal(
            ["ScriptChanging(qarn_8.cft)", "Load(qarn_8, words of qarn_8)", "ScriptChanged(qarn_8.cft, 1)", "Orvel_LateUpdate"],
            Core.Calls.Where(call => !call.StartsWith("Orvel_Update")).Take(4));
        Assert.Equal(["stg999map000"], SceneNames);
    }

    [Fact]
    public void Another_window_means_nothing_to_a_room()
    {
        Play("river_0");
        World.ReportFocus(false);
        Frames(LongEnough);
        Assert.Empty(room.Calls);
    }

    [Fact]
    public void A_new_request_for_the_hosts_flags_ends_the_older_one_and_gets_the_answer()
    {
        var older = Ask(FuncLP.SyncParmanent, 0);
        var newer = Ask(FuncLP.SyncParmanent, 1);
        // The older task ends without an answer, merely because a newer one exists. The newer must
        // stay open until the answer below arrives.
        Finish(older);
        Assert.False(IsDone(newer));

        shared.parmanentAnswer!.OnNext(new OrvelParmanentParam());
        Finish(newer);
    }

    void WaitForMembers()
    {
        // Leaves the load at the point where all is ready but the members have not arrived.
        room.HaveMembersArrived = false;
        Driver.ChangeScript("river_0", 0, 230);
        Frames(LongEnough);
    }
}
