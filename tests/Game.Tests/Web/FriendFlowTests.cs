/*
 * Drives the flows that Hub starts for friend lists, friend codes, searches and players met, and
 * checks what they send, how often they try and what they report. The constructor signs in, and
 * the counts and indices of Service.Requests begin after that. A test plans the answers, starts a
 * flow, sets its OnResponse and only then lets frames or seconds pass. An answer planned as -11
 * stays open until the test sets Reply, which leaves room for other requests and for a second flow
 * to replace the first.
 */
using Velmor.Game.Foundation;
using Velmor.Game.Web;
using static Velmor.Game.Web.FriendUiData;

namespace Velmor.Game.Tests.Web;

public sealed class FriendFlowTests : WebRun
{
    const string Friends = "/friend/listup";
    const string Blocks = "/block/listup";
    const string Profile = "/user/profile";
    const string Code = "/friend/friendcode";

    /// <summary>
    /// Counts the answers of flows whose rows don't matter. Each test case runs in its own
    /// instance, so it starts at zero.
    /// </summary>
    int calls;

    public FriendFlowTests() => SignIn();

    [Fact]
    public void The_lists_cost_three_requests_and_take_only_their_own_profiles()
    {
        // The open block list holds the load back while the profile of user 99 is asked for. If
        // the load took that answer for its own, it would miss the names of users 1 to 3.
        PlanRelations();
        Service.Plan(Blocks, -11);
        var loader = Load();
        Frames(1);
        AskForOtherProfile();
        Frames(5);
        Service.To(Blocks)[0].Reply = FakeService.Success("");
        Seconds(1);
        Assert.Equal("listup listup profile profile", Service.Heard);
        Assert.Equal($"{{'ids':['{Id(1)}','{Id(2)}','{Id(3)}']}}", Service.Requests[^1].Body);
        // User 1 follows back, so he is a friend and also stays among the followers. His id is
        // still asked for only once.
        Assert.Equal(
            ["User1", "User2", "User1 User3"],
            new[] { loader.FriendList, loader.FollowList, loader.FollowerList }.Select(Names));
        Assert.Equal((InitStatus.Progress.Success, 1), (loader.Load, calls));
    }

    /// <summary>
    /// Gateway errors are tried again, up to four sends in all; if the fourth fails too, the load
    /// ends with 20081 and not with the last answer. A 500 or a refusal such as 1301 ends it at
    /// once with its own code. Once the planned answers are used up the service gives its usual
    /// success, so three times 504 makes four sends.
    /// </summary>
    [Theory]
    [InlineData(Friends, new[] { 1 }, 1, 1)]
    [InlineData(Friends, new[] { 504, 504, 504 }, 4, 1)]
    [InlineData(Friends, new[] { 504, 502, 10002, 13005 }, 4, 20081)]
    [InlineData(Friends, new[] { 500 }, 1, 500)]
    [InlineData(Blocks, new[] { 1301 }, 1, 1301)]
    [InlineData(Profile, new[] { 504 }, 2, 1)]
    [InlineData(Profile, new[] { 13004 }, 1, 13004)]
    public void The_lists_are_asked_for_again_after_failures_that_pass(string path, int[] answers, int sends, int code)
    {
        // Without relations the lists are empty and no profile is requested, so the planned answer
        // would never be used.
        if (path == Profile) PlanRelations();
        Service.Plan(path, answers);
        var loader = Load();
        Seconds(8);
        Assert.Equal((sends, code, 1), (Service.To(path).Count, (int)loader.LastError, calls));
        Assert.Equal(code == 1 ? InitStatus.Progress.Success : InitStatus.Progress.Failed, loader.Load);
        Assert.Equal(path == Profile, Service.To(Profile).Count > 0);
        AssertApart(1, Service.To(path));
    }

    [Fact]
    public void A_load_shares_a_waiting_list_and_the_one_it_replaces_says_nothing()
    {
        // The join stays open while two loads and a direct send ask for the friend list. One
        // request for it and one for the blocks serve them all.
        Service.Plan("/room/join", -11);
        Api.Room.Join.Send();
        Load();
        Frames(2);
        var loader = Load();
        Api.Friend.Listup.Send();
        Frames(2);
        Service.Requests[0].Reply = FakeService.Success("");
        Seconds(1);
        // Both loads count into calls, so 1 means that the replaced one stayed silent.
        Assert.Equal(("join listup listup", InitStatus.Progress.Success, 1), (Service.Heard, loader.Load, calls));
    }

    [Fact]
    public void A_lost_network_ends_every_flow_once()
    {
        // The open friend list keeps all four flows unfinished until the network goes.
        Service.Plan(Friends, -11);
        Caches.User.MatchingHistory.Save.Import([new(5, 1)]);
        var loader = Load();
        var code = Hub.CreateFriendCode();
        var search = Hub.SearchFriendCode("123456");
        var met = Hub.UpdateMatchingHistory();
        List<object?> results = [];
        code.OnResponse = results.Add;
        search.OnResponse = results.Add;
        met.OnResponse = results.Add;
        Frames(3);
        LoseNetwork();
        // Long enough for a flow that wrongly went on to send or answer a second time.
        Seconds(15);
        Assert.Equal([20082, 20082, 20082, -11], [(int)loader.LastError, (int)code.LastError, (int)search.LastError, (int)met.LastError]);
        // Each callback gets null once, which tells a failure from an empty result.
        Assert.Equal([null, null, null], results);
        Assert.Equal((1, false, true), (calls, search.IsFinished, met.IsDestroyed));
    }

    /// <summary>
    /// Only 1406 is tried again. Five of them are followed by a sixth send that succeeds; a sixth
    /// one uses up the attempts and gives 20081. Any outcome reaches OnResponse once, with null in
    /// place of a code on failure.
    /// </summary>
    [Theory]
    [InlineData(1406, 5, 6, 1)]
    [InlineData(1406, 6, 6, 20081)]
    [InlineData(1405, 1, 1, 1405)]
    public void A_one_time_code_is_asked_for_again_five_times(int answer, int times, int sends, int code)
    {
        Service.Plan(Code, [.. Enumerable.Repeat(answer, times)]);
        List<string?> issued = [];
        Hub.CreateFriendCode().OnResponse = issued.Add;
        Seconds(15);
        Assert.Equal((sends, code), (Service.Requests.Count, (int)Hub.FriendCode!.LastError));
        Assert.Equal([code == 1 ? "123456" : null], issued);
        AssertApart(2, Service.Requests);
    }

    /// <summary>
    /// Twelve digits are taken as a user id and need only the profile; six digits are a friend
    /// code, which first has to be turned into an id.
    /// </summary>
    [Theory]
    [InlineData("000000000002", "profile")]
    [InlineData("000002", "friendcodeUser profile")]
    public void A_search_finds_its_own_player_among_the_answers_to_others(string code, string requests)
    {
        Caches.Friend.Follow(new() { id = Id(2) });
        Service.Plan("/friend/friendcodeUser", -11);
        // This search is replaced before its answer comes. The late answer names user 9, and
        // neither its callback nor the second search may take it.
        Hub.SearchFriendCode("000009").OnResponse = _ => calls++;
        Frames(2);
        AskForOtherProfile();
        List<FriendUiData?> found = [];
        Hub.SearchFriendCode(code).OnResponse = found.Add;
        Frames(2);
        Service.Requests[0].Reply = FakeService.Success($"'id':'{Id(9)}'");
        Seconds(1);
        Assert.Equal($"friendcodeUser profile {requests}", Service.Heard);
        Assert.Equal(("User2", FriendStatus.Follow, 0), (Assert.Single(found)!.PlayerName, found[0]!.Status, calls));
    }

    [Fact]
    public void A_code_of_another_length_is_not_sent_and_an_unknown_user_is_not_found()
    {
        // The length is checked within the call itself, so the exception reaches the caller before
        // any frame passes.
        Assert.Throws<FormatException>(() => Hub.SearchFriendCode("1234567"));
        Frames(5);
        Assert.Empty(Service.Requests);
        Service.Plan(Profile, FakeService.Success("'user_list':[]"));
        var search = Hub.SearchFriendCode(Id(7));
        Frames(5);
        // An empty answer finishes the search, with an error of its own. A lost network leaves
        // IsFinished false.
        Assert.Equal((true, ErrorCode.WebUserNotFound, null), (search.IsFinished, search.LastError, search.UserData));
    }

    [Fact]
    public void A_blocked_player_is_among_those_met_one_last_time()
    {
        Caches.User.MatchingHistory.Save.Import([new(1, 10), new(2, 30), new(3, 20)]);
        Caches.Block.AddBlockUser(new() { id = Id(3) });
        Caches.Friend.Follow(new() { id = Id(1), status = 1 });
        List<string?> lists = [];
        AskForOtherProfile();
        // With 0 frames the first flow is replaced before it can answer, and so reports null. The
        // second lists user 3 as blocked, and the third leaves him out.
        foreach (var frames in new[] { 0, 10, 10 })
        {
            Hub.UpdateMatchingHistory().OnResponse =
                rows => lists.Add(rows is null ? null : string.Join(' ', rows.Select(row => $"{row.PlayerName}:{row.Status}")));
            Frames(frames);
        }
        Assert.Equal([null, "User2:None User3:Block User1:Friend", "User2:None User1:Friend"], lists);
        // One request is the one for user 99, the other serves the second flow. The third finds
        // its profiles in the cache.
        Assert.Equal("profile profile", Service.Heard);
    }

    [Fact]
    public void Players_met_whose_profiles_cannot_be_had_are_told_from_nobody()
    {
        Caches.User.MatchingHistory.Save.Import([new(5, 1)]);
        Service.Plan("/user/profile", 0);
        var met = Hub.UpdateMatchingHistory();
        Frames(5);
        // The list is empty and not null, so only LastError shows that someone was met.
        Assert.Empty(met.HistoryList!);
        Assert.NotEqual(ErrorCode.None, met.LastError);
    }

    [Fact]
    public void However_many_players_were_met_their_profiles_are_fetched_and_the_newest_hundred_kept()
    {
        Caches.User.MatchingHistory.Save.Import([.. Enumerable.Range(1, 501).Select(n => new MatchUserHistory(n, n))]);
        // 501 players take six requests, as groups of a hundred would: five full ones and one for
        // the last player. The count runs on over both rounds, so 6 again means the second round
        // sent nothing.
        foreach (var requests in new[] { 6, 6 })
        {
            Hub.UpdateMatchingHistory();
            Frames(30);
            Assert.Equal(requests, Service.Requests.Count);
            Assert.Equal(Enumerable.Range(402, 100).Reverse().Select(n => $"User{n}"), Met().HistoryList!.Select(row => row.PlayerName));
        }

        MatchingHistorySequencer Met() => World.FindFirst<MatchingHistorySequencer>()!;
    }

    static string Names(List<FriendUiData> rows) => string.Join(' ', rows.Select(row => row.PlayerName));

    FriendLoadSequencer Load()
    {
        Hub.LoadFriendLists(reload: true);
        // OnResponse can be set only after the flow exists. That is early enough as long as no
        // frame passes in between.
        Hub.FriendLoad!.OnResponse = () => calls++;
        return Hub.FriendLoad;
    }

    /// <summary>
    /// User 1 has status 1 and becomes a friend; user 2 has none and is merely followed. User 3
    /// only follows.
    /// </summary>
    void PlanRelations() => Service.Plan(Friends, FakeService.Success(
        $"'follows':[{{'id':'{Id(1)}','status':1}},{{'id':'{Id(2)}'}}],'followers':[{{'id':'{Id(1)}'}},{{'id':'{Id(3)}'}}]"));

    void AskForOtherProfile()
    {
        // User 99 is in none of the lists, so his profile has no place in any result.
        Api.User.Profile.Message.ids = [Id(99)];
        Api.User.Profile.Send();
    }
}
