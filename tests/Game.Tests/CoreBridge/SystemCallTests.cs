/*
 * Checks the answers to the core's step reports and two pure helpers of SystemProxy. The first
 * tests report a step and look at the returned number, at Told and at the load event. The others
 * pass hand-made records to Close and MissingItems.
 */
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Session;

namespace Velmor.Game.Tests.CoreBridge;

public sealed class SystemCallTests : JourneyTest
{
    [Fact]
    public void A_stage_that_cannot_go_on_together_tells_the_core_to_close_the_room()
    {
        Report(OrvelScriptStep.WAIT_RESTART);
        Assert.Equal(["Message(-1, 10003, 6)"], Told);
    }

    [Fact]
    public void A_newcomer_waits_while_the_room_plays_another_script()
    {
        List<bool> initialized = [];
        Driver.OnOrvelLoad += initialized.Add;
        Play("village_0");
        Assert.Equal(0, Report(OrvelScriptStep.INIT_STAGE));
        Assert.Equal(0, Report(OrvelScriptStep.INIT_STAGE_WITHOUT_WAITING));

        FakeRoom.Join(Controller, seat: 1);
        // The same step that gave 0 alone gives 1 in a room that plays something else, which makes
        // the core wait. The three reports lead to just two load events.
        Assert.Equal(1, Report(OrvelScriptStep.INIT_STAGE));
        Assert.Equal([true, false], initialized);
    }

    [Fact]
    public void The_rooms_log_ends_each_open_stay()
    {
        // A stay is open while its leave time equals its join time. User 1 has no end time and
        // gets now, 99; user 2 gets the seat's 20; user 3 had already left and keeps 15. User 4
        // has no seat and user 0 is nobody, so both stay as they are, even though an empty seat
        // also has id 0.
        var logs = new RoomLog { users = [Stay(1, 10, 10), Stay(2, 11, 11), Stay(3, 12, 15), Stay(4, 13, 13), Stay(0, 14, 14)] };
        var seats = new UserHistory
        {
            members = [new(), new() { user_id = 1 }, new() { user_id = 2, end_time = 20 }, new() { user_id = 3, end_time = 30 }],
        };

        SystemProxy.Close(logs, seats, now: 99);
        Assert.Equal(99, logs.close_time);
        Assert.Equal([99, 20, 15, 13, 14], logs.users.Select(stay => stay.leave_time));

        static UserJoinLog Stay(long user, long from, long to) => new() { user_id = user, join_time = from, leave_time = to };
    }

    [Fact]
    public void Only_extra_items_that_are_neither_held_nor_withheld_are_offered()
    {
        var counts = Enumerable.Repeat<short>(-1, 1000).ToArray();
        counts[7] = 0;
        // -1 and 1000 lie outside the table of 1000 counts and must be skipped, not looked up. 845
        // and 852 are left out although their count is -1, and the result keeps the order of the
        // input.
        Assert.Equal([853, 844], SystemProxy.MissingItems([-1, 7, 845, 853, 852, 844, 1000], counts));
    }
}
