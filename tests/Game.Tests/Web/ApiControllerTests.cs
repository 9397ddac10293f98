/*
 * Checks the queue of web requests against a FakeService that notes what it hears and answers as
 * planned. Plan lines up the next replies for a path, with success once they are used up; Listen
 * collects the codes reported to an action's listeners. Here 1 is success, -11 a request left
 * without an answer, -12 a cancelled one and -1 an answer that cannot be used. Requests move only
 * as Frames or Seconds pass, so several can be queued before the first is answered, and most tests
 * call SignIn first.
 */
using System.Text;
using Velmor.Game.Web;
using static Velmor.Game.Web.SingleRequestType;

namespace Velmor.Game.Tests.Web;

public sealed class ApiControllerTests : WebRun
{
    const string Join = "/room/join";

    [Fact]
    public void The_envelope_and_its_digest_are_what_the_service_expects()
    {
        var envelope = new WebEnvelope(Api.SessionToken, Api.NextSeqId, new ApiSimpleRequest(), "0123456789ab");
        // The uneven spaces belong to the expected text, which is compared byte for byte.
        Assert.Equal("""{  "token" :"",  "seq_id":"111111111111",  "data"  :{}}""", Encoding.UTF8.GetString(envelope.Bytes));
        Assert.Contains(new("REQUEST-BODY", "c2514644f512f6032b3a225cbe192523"), envelope.Headers);
    }

    [Fact]
    public void Sequential_requests_form_a_chain_that_a_failure_or_a_heartbeat_does_not_move()
    {
        SignIn();
        var first = Api.NextSeqId;
        // The first join is left hanging, the second fails with 500 and the third succeeds.
        Service.Plan(Join, -11, 500);
        Service.Plan("/auth/heartbeat", FakeService.Success("'seq_id':''"));
        foreach (var room in new[] { 1, 2, 3 })
        {
            // The one Message object is used for all three, so Send has to take down its content
            // at once; the bodies below prove that it does.
            Api.Room.Join.Message.room_id = room;
            Api.Room.Join.Send();
        }
        Api.Auth.Heartbeat.Send();
        Frames(5);
        // The heartbeat passes the hanging join, while the other two joins wait for the sequence
        // id that its answer will bring.
        Assert.Equal("join heartbeat", Service.Heard);

        Service.Requests[0].Reply = FakeService.Success("'seq_id':'next'");
        Frames(5);
        // The answer to the first join makes next the current id. The second join fails and so
        // does not use it up, and the third sends it again.
        Assert.Equal(
            [(first, "{'room_id':1}"), ("next", "{'room_id':2}"), ("next", "{'room_id':3}")],
            Service.To(Join).Select(request => (request.Sequence, request.Body)));
    }

    [Fact]
    public void Ten_seconds_end_an_unanswered_request_and_one_that_waited_behind_it()
    {
        SignIn();
        var codes = Listen(Api.Room.Join);
        Service.Plan(Join, -11);
        Api.Room.Join.Send();
        Api.Room.Join.Send();
        // 9.9 and 0.3 seconds lie on either side of the limit of ten. The second request ends with
        // the first without having been sent, as the single entry in Requests shows.
        Seconds(9.9);
        Assert.Empty(codes);
        Seconds(0.3);
        Assert.Equal([-11, -11], codes);
        Assert.True(Assert.Single(Service.Requests).IsAborted);
    }

    [Theory]
    [InlineData(None, "1 2 3", "1 1 1")]
    [InlineData(Override, "1 3", "-12 1 1")]
    [InlineData(OverrideNoneError, "1 3", "1 1")]
    [InlineData(SingleRequestType.Lock, "1 2", "-12 1 1")]
    [InlineData(LockNoneError, "1 2", "1 1")]
    public void A_waiting_request_meets_a_second_one_by_the_rule_of_its_action(SingleRequestType rule, string sent, string heard)
    {
        SignIn();
        // A manager of its own lets the test choose the rule without changing the shared actions.
        var action = new WebApiRequestManager<RoomJoinRequest, RoomJoinResponse>(Api, Join) { SingleRequest = rule };
        var codes = Listen(action);
        List<int> ids = [];
        foreach (var room in new[] { 1, 2, 3 })
        {
            action.Message.room_id = room;
            ids.Add(action.Send());
        }
        // The first is under way when the others come, so the rule concerns only 2 and 3. Override
        // drops the waiting 2 for 3, Lock keeps 2 and refuses 3, and the NoneError forms do the
        // same without reporting -12.
        Frames(10);
        Assert.Equal(sent, string.Join(' ', Service.Requests.Select(request => request.Data["room_id"])));
        Assert.Equal(heard, string.Join(' ', codes));
        // Under each rule but None the third Send returns -1, even where Override lets its message
        // take the waiting place.
        Assert.Equal(rule != None, ids[2] == -1);
    }

    [Theory]
    [InlineData(200, "<html>", -1)]
    [InlineData(200, "null", -1)]
    [InlineData(200, """{"user":7}""", -1)]
    [InlineData(200, """{"user":null}""", -1)]
    [InlineData(400, "", -1)]
    [InlineData(400, "{}", -1)]
    [InlineData(400, """{"code":1}""", -1)]
    [InlineData(400, """{"code":11004}""", 11004)]
    [InlineData(400, """{"code":4711}""", 4711)]
    [InlineData(429, "", 429)]
    [InlineData(0, "", 0)]
    public void Every_failure_is_reported_and_the_queue_goes_on(int status, string text, int code)
    {
        SignIn();
        var codes = Listen(Api.Room.Result);
        // Only the first request gets the bad reply. An error status with code 1 contradicts
        // itself and becomes -1, and 11004 without a new address is reported like any other code.
        Service.Plan("/room/result", new WebReply(status, text));
        Api.Room.Result.Send();
        Api.Room.Result.Send();
        Frames(5);
        Assert.Equal([code, 1], codes);
    }

    [Theory]
    [InlineData(1101)]
    [InlineData(1104)]
    [InlineData(13003)]
    public void A_lost_session_costs_one_sign_in_of_which_the_listeners_hear_nothing(int code)
    {
        SignIn();
        var codes = Listen(Api.Room.Join);
        Service.Plan(Join, code);
        Api.Room.Join.Send();
        Api.Room.Leave.Send();
        Seconds(1);
        // The refused join starts a heartbeat and a login and is then sent again, ahead of the
        // leave that waited behind it.
        Assert.Equal("join heartbeat login join leave", Service.Heard);
        Assert.Equal([1], codes);
        // Entries 0 and 3 are the two joins; the second has to carry the token of the new session.
        Assert.NotEqual(Service.Requests[0].Token, Service.Requests[3].Token);
        Assert.DoesNotContain(Complaints, line => line.Contains("session") || line.Contains("account"));
    }

    [Fact]
    public void A_session_that_is_refused_again_and_again_fails_the_request()
    {
        SignIn();
        var codes = Listen(Api.Room.Join);
        Service.Plan(Join, [.. Enumerable.Repeat(1102, 10)]);
        Api.Room.Join.Send();
        Seconds(3);
        Assert.Equal([1102], codes);
        // One attempt and three repeats make four, although ten refusals are planned. Without that
        // limit the client would go on signing in.
        Assert.Equal(4, Service.To(Join).Count);
    }

    [Fact]
    public void A_redirect_sends_the_same_request_to_the_new_address()
    {
        SignIn();
        var codes = Listen(Api.Room.Join);
        Service.Plan(Join, new WebReply(400, """{"code":11004,"data":{"api_url":"https://second"}}"""));
        Api.Room.Join.Message.room_id = 7;
        Api.Room.Join.Send();
        // Emptying the message after Send must not change the request, neither on its first way
        // nor when it is sent on to the second address.
        Api.Room.Join.Message.Clean();
        Frames(5);
        Assert.Equal([("first", "{'room_id':7}"), ("second", "{'room_id':7}")], Service.Requests.Select(sent => (sent.Host, sent.Body)));
        Assert.Equal([1], codes);
    }

    [Fact]
    public void Cancelling_all_reaches_the_waiting_and_the_resent_and_by_force_the_running()
    {
        SignIn();
        var codes = Listen(Api.Room.Join);
        Service.Plan(Join, 1102);
        // The refused join sets off a heartbeat, as with any lost session. Left unanswered, it
        // holds that join back from being resent while the second waits behind it.
        Service.Plan("/auth/heartbeat", -11);
        var heartbeats = Listen(Api.Auth.Heartbeat);
        Api.Room.Join.Send();
        Api.Room.Join.Send();
        Frames(5);
        Api.AllCancelRequest(force: false);
        Assert.Equal([-12, -12], codes);
        // Without force the running heartbeat is spared. It ends only when UserActivate is set to
        // false below.
        Assert.Empty(heartbeats);

        Api.UserActivate = false;
        Frames(1);
        Assert.Equal([-12], heartbeats);
        Assert.All(Enumerable.Range(0, 4), id => Assert.Null(Api.GetRequestJob(id)));
    }

    [Fact]
    public void Listeners_may_retry_send_leave_and_throw_inside_a_report()
    {
        SignIn();
        Service.Plan(Join, 502);
        // Once is added before the listener that collects the codes, so its exception would keep
        // that one from hearing 502 if it were not caught.
        Api.Room.Join.OnResponse += Once;
        var codes = Listen(Api.Room.Join);
        Api.Room.Join.Send();
        Frames(10);
        Assert.Equal([502, 1], codes);
        // The leave sent inside the report goes out before the repeated join.
        Assert.Equal("join leave join", Service.Heard);

        void Once(IWebApiResult result)
        {
            // It removes itself first, since the success of the repeated join would otherwise be
            // retried too.
            Api.Room.Join.OnResponse -= Once;
            result.Retried = true;
            Api.Room.Leave.Send();
            throw new InvalidOperationException();
        }
    }

    [Fact]
    public void Offline_the_network_is_looked_for_every_two_seconds()
    {
        LoseNetwork();
        // The look at 2 seconds finds nothing. The network returns at 2.1, is still unnoticed at
        // 3.9 and is found by the look at 4.
        Seconds(2.1);
        SetOffline(false);
        Seconds(1.8);
        Assert.False(NetworkManager.Enable);
        Seconds(0.3);
        Assert.True(NetworkManager.Enable);
    }

    [Fact]
    public void After_a_request_without_an_answer_a_server_that_has_come_back_elsewhere_is_found()
    {
        SignIn();
        Service.Plan("/friend/listup", 0, 0);
        Found = new("https://second", 1);
        for (var i = 0; i < 3; i++)
        {
            Api.Friend.Listup.Send();
            Frames(3);
            // The second address is found once, after the first request went unanswered. The next
            // search finds nothing, and the client stays with the address it has.
            Found = null;
        }
        Assert.Equal(["first", "second", "second"], Service.To("/friend/listup").Select(request => request.Host));
    }

    [Fact]
    public void The_server_clock_runs_on_from_the_last_answer_and_ends_a_penalty()
    {
        SignIn();
        Assert.InRange((DateTime.UtcNow - NetworkManager.ServerTime).TotalSeconds, -1, 600);
        // The post_id is read as Unix seconds: 1000000000 is 01:46:40 on that day. Nine seconds on
        // it is 01:46:49, one before the penalty ends, and 1.1 more take the clock past it.
        Service.Plan("/room/result", FakeService.Success("'post_id':1000000000,'user':{'last_penalty_date':'2001-09-09 01:46:50'}"));
        Api.Room.Result.Send();
        Seconds(9);
        Assert.Equal((new DateTime(2001, 9, 9, 1, 46, 49), true), (NetworkManager.ServerTime, Caches.User.IsMultiPenalty));
        Seconds(1.1);
        Assert.False(Caches.User.IsMultiPenalty);
    }

    [Fact]
    public void A_problem_report_carries_its_map_as_two_lists()
    {
        SignIn();
        Api.System.BugReport(new() { ["where"] = "river" });
        // The report's text is itself JSON, with the keys and values of the map in two lists of
        // matching order.
        Assert.Equal("""{"keys":["where"],"values":["river"]}""", $"{Service.Requests[0].Data["text"]}");
    }
}
