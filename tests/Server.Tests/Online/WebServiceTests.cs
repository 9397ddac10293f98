using System.Diagnostics;
using System.Text.Json.Nodes;
using Velmor.Server.Common;

namespace Velmor.Server.Tests.Online;

public sealed class WebServiceTests : ServedTest
{
    [Theory]
    [InlineData("/auth/heartbeat", "{}", 200)]
    [InlineData("/auth/refresh", "{}", 200)]
    [InlineData("/auth/create", """{"platform_hash":"unknown"}""", 13004)]
    [InlineData("/auth/login", """{"account_token":"' OR 1=1 --"}""", 1301)]
    [InlineData("/auth/login", """{"app_version":"1.0.0"}""", 11006)]
    [InlineData("/debug/login", "{}", 404)]
    [InlineData("/user/profile", """{"ids":["000000000001","x"]}""", 200)]
    [InlineData("/user/profile", """{"ids":7}""", 13004)]
    [InlineData("/user/set", """{"year":"one"}""", 13004)]
    [InlineData("/user/set", """{"name":"\ud800"}""", 13004)]
    [InlineData("/user/set", """{"year":""", 13002)]
    [InlineData("/user/set", """{"\ud800name":1}""", 13002)]
    [InlineData("/user/set", "[]", 13002)]
    [InlineData("/system/information", """{"region_code":1,"language_id":2}""", 200)]
    [InlineData("/system/report", """{"text":"The weir leaks."}""", 200)]
    [InlineData("/friend/application", """{"user":"000000000001"}""", 1301)]
    [InlineData("/friend/application", """{"user":"ME"}""", 13004)]
    [InlineData("/friend/friendcodeUser", """{"code":"000000"}""", 1405)]
    [InlineData("/room/join", """{"room_id":5}""", 1701)]
    [InlineData("/room/close", """{"room_id":5}""", 1701)]
    public async Task An_action_answers_and_the_chain_of_requests_goes_on(string path, string data, int code)
    {
        var user = await SignUp();
        Assert.Equal(code, await user.Try(path, data.Replace("ME", user.Id)));
        Assert.Equal(200, await user.Try("/friend/listup"));
    }

    [Fact]
    public async Task A_wrong_digest_token_or_sequence_and_a_huge_body_each_get_their_code()
    {
        var user = await SignUp();
        Assert.Equal(13002, await user.TryRaw("/auth/heartbeat", """{"token":"","seq_id":"1","data":{}}""", digest: "0"));
        Assert.Equal(413, await user.TryRaw("/system/report", new string(' ', (1 << 20) + 1)));
        user.Sequence = "1";
        Assert.Equal(1104, await user.Try("/friend/listup"));
        Pass(TimeSpan.FromDays(2));
        Assert.Equal(1101, await user.Try("/auth/refresh"));
        var former = user.Session;
        await user.Login();
        Assert.Equal((180, 128), (user.Account.Length, user.Session.Length));
        Assert.DoesNotContain(user.Account, Stored());
        Assert.DoesNotContain(user.Session, Stored());
        user.Session = former;
        Assert.Equal(1102, await user.Try("/friend/listup"));
    }

    [Fact]
    public async Task A_profile_keeps_what_is_sent_as_unchanged_and_goes_offline_in_silence()
    {
        var (user, reader) = (await SignUp(), await SignUp());
        await user.Ask("/user/set", new { name = "ミラ", comment_id = 3, net_status = 6, game_status = 2, year = 2 });
        await user.Ask("/user/set", new { name = "", comment_id = -1, net_status = 0, game_status = 2, year = 3, user_id = reader.Id });
        var profile = await reader.Profile(user.Id);
        Assert.Equal("ミラ 3 3 518 2027-01-02 03:04:05", Pick(profile, "name", "comment_id", "year", "attribute", "last_login_date"));
        Assert.Equal(WebUser.Md5(user.Id + Options.Keys.PlatformKeys[1]), (string)profile["platform_hash"]!);
        Pass(TimeSpan.FromMinutes(11));
        Assert.Equal("517", Pick(await reader.Profile(user.Id), "attribute"));
        Assert.Equal("0", Pick(await reader.Profile(reader.Id), "year"));
    }

    [Fact]
    public async Task Two_users_find_each_other_by_a_code_become_friends_and_fall_out()
    {
        var (a, b) = (await SignUp(), await SignUp());
        var code = (string)(await a.Ask("/friend/friendcode"))["code"]!;
        Assert.Matches("^[0-9]{6}$", code);
        Assert.Equal(a.Id, Pick(await b.Ask("/friend/friendcodeUser", new { code }), "id"));
        await b.Ask("/friend/application", new { user = a.Id });
        Assert.Equal(1402, await b.Try("/friend/application", new { user = a.Id }));
        Assert.Equal(("", $"{b.Id} 0"), await Relations(a));

        await a.Ask("/friend/application", new { user = b.Id });
        Assert.Equal(($"{a.Id} 1", ""), await Relations(b));
        Assert.Equal(1603, await a.Try("/block/add", new { user = b.Id }));
        await a.Ask("/friend/cancel", new { user = b.Id });
        var blocked = (await a.Ask("/block/add", new { user = b.Id }))["user"]!;
        Assert.Equal(1602, await a.Try("/block/add", new { user = b.Id }));
        Assert.Equal(("", ""), await Relations(a));
        Assert.Equal(($"{a.Id} 0", ""), await Relations(b));
        Assert.Empty((await a.Ask("/block/listup", new { last_time = Pick(blocked, "updated_at") }))["blocks"]!.AsArray());
        Assert.Single((await a.Ask("/block/listup"))["blocks"]!.AsArray());
        await a.Ask("/friend/application", new { user = b.Id });
        Assert.Empty((await a.Ask("/block/listup"))["blocks"]!.AsArray());

        Pass(TimeSpan.FromMinutes(30));
        Assert.Equal(1405, await b.Try("/friend/friendcodeUser", new { code }));
    }

    [Fact]
    public async Task Guessing_friend_codes_is_slowed_also_with_a_new_account()
    {
        var friend = await SignUp();
        var code = (string)(await friend.Ask("/friend/friendcode"))["code"]!;
        for (var player = 0; player < 6; player++)
        {
            var guesser = await SignUp();
            Assert.Equal(200, await guesser.Try("/friend/friendcodeUser", new { code }));
            for (var i = 0; i < 10; i++) Assert.Equal(1405, await guesser.Try("/friend/friendcodeUser", new { code = $"00000{i}" }));
            Assert.Equal(429, await guesser.Try("/friend/friendcodeUser", new { code }));
        }
        var newcomer = await SignUp();
        Assert.Equal(429, await newcomer.Try("/friend/friendcodeUser", new { code }));
        Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(200, await newcomer.Try("/friend/friendcodeUser", new { code }));
    }

    [Fact]
    public async Task A_room_invites_friends_and_is_closed_by_its_owner_alone()
    {
        var (host, friend, stranger) = (await SignUp(), await SignUp(), await SignUp());
        foreach (var fan in new[] { friend, stranger }) await fan.Ask("/friend/application", new { user = host.Id });
        var room = await host.Ask("/room/create", new { room_id = 77, capacity = 4, reserve_member = new[] { friend.Id } });
        var (byId, byNumber) = (new { room_id = (long)room["id"]! }, new { room_id = (long)room["room_id"]! });
        async Task<long> Invitation(WebUser user) => (long)(await user.Ask("/friend/listup"))["follows"]![0]!["room_id"]!;
        Assert.Equal((byNumber.room_id, 0), (await Invitation(friend), await Invitation(stranger)));

        await friend.Ask("/room/join", byNumber);
        Assert.Equal(byNumber.room_id, (long)(await stranger.Profile(friend.Id))["room_id"]!);
        Assert.Equal((1702, 200), (await stranger.Try("/room/close", byId), await friend.Try("/room/close", byId)));
        Assert.Equal((byNumber.room_id, 200), (await Invitation(friend), await friend.Try("/room/join", byNumber)));
        Assert.Equal("0", Pick((await stranger.Ask("/room/result", new { status = 0 }))["user"]!, "multi_count"));
        await host.Ask("/room/close", byId);
        Assert.Equal(("0", 0), (Pick(await host.Profile(friend.Id), "room_id"), await Invitation(friend)));
        Assert.Equal((200, 1703), (await friend.Try("/room/leave", byNumber), await stranger.Try("/room/join", byNumber)));
    }

    [Fact]
    public async Task A_request_whose_answer_was_lost_is_answered_again_and_counted_once()
    {
        var host = await SignUp();
        Services.Mishaps.Plan("/room/create", new Mishap { LosesAnswer = true });
        await Assert.ThrowsAsync<HttpRequestException>(() => host.Ask("/room/create"));
        Assert.Equal("1", Pick(await host.Ask("/room/create"), "id"));
        for (var i = 0; i < 2; i++) Assert.Equal("1", Pick((await host.Ask("/room/result", new { status = 0 }))["user"]!, "multi_count"));
    }

    [Fact]
    public async Task A_long_answer_that_was_lost_is_not_taken_for_the_one_before()
    {
        var options = Options with { Data = Path.Combine(Options.Data, "long"), Notices = [new() { Message = new string('x', 10_000) }] };
        using var services = new Services(options);
        var user = await WebUser.SignUp(Http, services.Endpoints.WebUrl);
        await user.Ask("/room/create");
        services.Mishaps.Plan("/system/information", new Mishap { LosesAnswer = true });
        await Assert.ThrowsAsync<HttpRequestException>(() => user.Ask("/system/information"));
        Assert.Equal(10_000, Pick(await user.Ask("/system/information"), "message").Length);
        Assert.Equal(200, await user.Try("/friend/listup"));
    }

    [Fact]
    public async Task Who_keeps_walking_out_on_others_is_kept_out_of_rooms_for_a_while()
    {
        var (user, other) = (await SignUp(), await SignUp());
        await WalkOutThrice(user);
        Assert.Equal(200, await user.Try("/room/create"));
        await WalkOutThrice(user, other);
        Assert.Equal((1705, 1704), (await user.Try("/room/create"), await user.Try("/room/join")));
        Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(200, await user.Try("/room/create"));
    }

    [Theory]
    [InlineData(60)]
    [InlineData(-60)]
    public async Task Setting_the_clock_makes_no_wait_longer_or_shorter(int days)
    {
        var (host, friend) = (await SignUp(), await SignUp());
        var code = (string)(await host.Ask("/friend/friendcode"))["code"]!;
        await WalkOutThrice(friend, host);
        var room = new { room_id = (long)(await host.Ask("/room/create"))["room_id"]! };

        SetClockAhead(TimeSpan.FromDays(days));
        Assert.Equal($"258 {room.room_id}", Pick(await friend.Profile(host.Id), "attribute", "room_id"));
        Assert.Equal(200, await friend.Try("/friend/friendcodeUser", new { code }));
        Assert.Equal(1704, await friend.Try("/room/join", room));
        Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(200, await friend.Try("/room/join", room));
        Pass(TimeSpan.FromMinutes(20));
        Assert.Equal(1405, await friend.Try("/friend/friendcodeUser", new { code }));
    }

    [Fact]
    public async Task No_penalty_lasts_longer_because_the_clock_was_ahead_when_the_server_last_ran()
    {
        var user = await SignUp();
        await WalkOutThrice(user, await SignUp());
        SetClockAhead(TimeSpan.FromDays(60));
        Assert.Equal(1705, await user.Try("/room/create"));
        Services.Dispose();
        SetClockAhead(TimeSpan.FromDays(-60));
        Restart();
        user.Address = Services.Endpoints.WebUrl;
        await user.Login();
        Assert.Equal("", Pick(await user.Profile(user.Id), "last_penalty_date"));
        Assert.Equal(200, await user.Try("/room/create"));
    }

    [Fact]
    public async Task A_server_that_is_killed_has_lost_nothing_that_it_confirmed()
    {
        var data = Path.Combine(Options.Data, "killed");
        string[] arguments =
        [
            Path.Combine(AppContext.BaseDirectory, "Velmor.Server.dll"), "--data", data, "--address", "127.0.0.1", "--port", "0",
            "--realtime:masterPort", "0", "--realtime:roomPort", "0",
        ];
        WebUser user;
        using (var server = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!)
        {
            try
            {
                string line;
                while (!(line = server.StandardOutput.ReadLine()!).Contains("--server")) { }
                user = await WebUser.SignUp(Http, "http://" + line.Split(' ')[^1]);
                await user.Ask("/user/set", new { year = 9 });
            }
            finally
            {
                server.Kill();
                server.WaitForExit();
            }
        }
        using var again = new Services(new ServerOptions { Data = data });
        user.Address = again.Endpoints.WebUrl;
        Assert.Equal("9", Pick(await user.Profile(user.Id), "year"));
    }

    [Fact]
    public async Task Samples_exist_only_on_request_and_never_for_the_network()
    {
        Assert.Equal(("", ""), await Relations(await SignUp()));
        var options = Options with { Data = Path.Combine(Options.Data, "samples"), Samples = true, DebugToken = "open" };
        Assert.Throws<ArgumentException>(() => new Services(options with { Address = "0.0.0.0" }));

        using var services = new Services(options);
        var user = await WebUser.SignUp(Http, services.Endpoints.WebUrl);
        var lists = await user.Ask("/friend/listup");
        Assert.Equal([900_001], lists["follows"]!.AsArray().Select(follow => (int)follow!["room_id"]!).Where(room => room != 0));
        Assert.Single(lists["followers"]!.AsArray());
        Assert.NotEmpty(Pick(await user.Ask("/system/information"), "title"));
        Assert.Equal(1102, await user.Try("/debug/login"));
    }

    static async Task WalkOutThrice(WebUser user, params WebUser[] others)
    {
        for (var i = 0; i < 3; i++)
        {
            var number = (long)(await user.Ask("/room/create"))["room_id"]!;
            foreach (var other in others) await other.Ask("/room/join", new { room_id = number });
            await user.Ask("/room/result", new { status = 2 });
        }
    }

    static string Pick(JsonNode record, params string[] keys) => string.Join(' ', keys.Select(key => record[key]));

    static async Task<(string Follows, string Followers)> Relations(WebUser user)
    {
        var lists = await user.Ask("/friend/listup");
        string Of(string list) => string.Join(',', lists[list]!.AsArray().Select(entry => Pick(entry!, "id", "status")));
        return (Of("follows"), Of("followers"));
    }
}
