/*
 * Checks the reports about a room: the result, which is sent until accepted or out of attempts,
 * and the closing of a room by its id. Request starts a sequencer that sends in later frames, so
 * each test lets time pass before it reads LastError, Status or the noted bodies.
 */
using Velmor.Game.Foundation;
using Velmor.Game.Session;
using Velmor.Game.Web;

namespace Velmor.Game.Tests.Web;

public sealed class RoomReportTests : WebRun
{
    const string Result = "/room/result";

    public RoomReportTests() => SignIn();

    [Fact]
    public void Only_the_host_sends_a_log_and_a_room_is_closed_by_its_record()
    {
        RoomResultSequencer.Request(0, new RoomLog { id = 5, users = [new() { user_id = 42, platform_id = 1, join_time = 7 }] });
        Frames(3);
        // Without a log the body has no logs field at all, not an empty one.
        RoomResultSequencer.Request(2, null);
        RoomCloseSequencer.Request(4);
        // Asked for in the same frame, room 5 takes the place of room 4, whose id is never sent.
        RoomCloseSequencer.Request(5).DeleteOnSuccess = true;
        Frames(6);
        string[] expected =
        [
            "{'id':0,'room_id':0,'status':0,'logs':{'id':5,'open_time':0,'close_time':0,"
            + "'users':[{'user_id':42,'platform_id':1,'join_time':7,'leave_time':0}]}}",
            "{'id':0,'room_id':0,'status':2}",
            "{'room_id':5}",
        ];
        Assert.Equal(expected, Service.Requests.Select(request => request.Body));
        Assert.Null(Controller.Get<RoomCloseSequencer>());
    }

    /// <summary>
    /// 502 and 13005 are worth another try; after six sends the 502 ends as -11. 1701 stops at once
    /// and keeps its code. A plain 400 has an empty body to read a code from and gives -1.
    /// </summary>
    [Theory]
    [InlineData(502, 99, 6, -11)]
    [InlineData(13005, 5, 6, 1)]
    [InlineData(1701, 1, 1, 1701)]
    [InlineData(400, 1, 1, -1)]
    public void A_result_is_sent_until_it_is_accepted_but_six_times_at_most(int answer, int times, int sends, int code)
    {
        Service.Plan(Result, [.. Enumerable.Repeat(answer, times)]);
        var sender = RoomResultSequencer.Request(1, null);
        Seconds(10);
        Assert.Equal((sends, code), (Service.Requests.Count, (int)sender.LastError));
        Assert.Equal(code == 1 ? InitStatus.Progress.Success : InitStatus.Progress.Failed, sender.Status);
        AssertApart(1, Service.Requests);
    }

    [Fact]
    public void Without_a_network_it_gives_up_between_two_sends()
    {
        // Only the first send fails. Another one would succeed, so a send after the network is
        // lost would show in both count and status.
        Service.Plan(Result, 502);
        var sender = RoomResultSequencer.Request(1, null);
        Frames(5);
        LoseNetwork();
        Seconds(3);
        Assert.Equal((1, ErrorCode.Unknown, InitStatus.Progress.Failed), (Service.Requests.Count, sender.LastError, sender.Status));
    }
}
