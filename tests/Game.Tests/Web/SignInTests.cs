/*
 * Checks the way to a session: a heartbeat, an account if no token is kept, then a login. Single
 * steps are repeated, and the whole round is too, so the tests count the requests of each step.
 * Other calls hang on the same sign-in: the first request starts one, a check can be one, and its
 * failure closes the service until a later check succeeds.
 */
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Web;

namespace Velmor.Game.Tests.Web;

public sealed class SignInTests : WebRun
{
    const string Heartbeat = "/auth/heartbeat";
    const string Create = "/auth/create";
    const string Login = "/auth/login";

    /// <param name="requests">How many heartbeats, creates and logins arrive.</param>
    [Theory]
    [InlineData(null, Login, 1, 0, "1 1 1", 1)]
    [InlineData("kept", Login, 1, 0, "1 0 1", 1)]
    [InlineData(null, Heartbeat, 0, 2, "3 1 1", 1)]
    [InlineData(null, Heartbeat, 0, 99, "3 0 0", 0)]
    [InlineData(null, Create, 500, 5, "1 6 1", 1)]
    [InlineData(null, Create, 500, 99, "1 6 0", 500)]
    [InlineData(null, Create, 13005, 1, "1 1 1", 1)]
    [InlineData(null, Create, 11006, 99, "6 6 0", 11006)]
    [InlineData(null, Login, 12001, 5, "6 1 6", 1)]
    [InlineData("kept", Login, 11006, 1, "2 0 2", 1)]
    [InlineData("kept", Login, 11006, 99, "6 0 6", 11006)]
    [InlineData("kept", Login, 1102, 99, "6 0 24", 1102)]
    public void Each_step_is_tried_as_often_as_it_should(string? token, string path, int answer, int times, string requests, int code)
    {
        // A create that answers 500 is sent up to six times within one round, and a login with
        // 1102 four times in each of six rounds, which makes 24. For 11006 and 12001 the round
        // itself starts again, with a new heartbeat. The account is kept between rounds, so five
        // failed logins need only one create.
        Service.Plan(path, [.. Enumerable.Repeat(answer, times)]);
        var signIn = Hub.Login(token);
        for (var second = 0; second < 40 && !signIn.IsDown; second++)
        {
            // While a sign-in runs, another call gets the same object and its token is ignored.
            Assert.Same(signIn, Hub.Login("other"));
            Seconds(1);
        }
        Assert.Equal(requests, string.Join(' ', new[] { Heartbeat, Create, Login }.Select(each => Service.To(each).Count)));
        Assert.Equal((code, code == 1, code != 1), ((int)signIn.ErrorCode, signIn.IsSuccess, NetworkManager.IsClosed));
        // Only an 11006 that remains at the end demands an update; one that a later round gets
        // past does not.
        Assert.Equal(code == 11006, Api.ForcedUpdateClient);
        Assert.DoesNotContain(Service.To(Login), login => login.Body.Contains("other"));
        AssertApart(5, Service.To(Heartbeat));
    }

    [Theory]
    [InlineData(Create)]
    [InlineData(Login)]
    public void A_success_without_its_token_is_none(string path)
    {
        Service.Plan(path, FakeService.Success(""));
        var signIn = Hub.Login(null);
        Seconds(4);
        // After four seconds the sign-in is neither done nor given up. Only the first answer lacks
        // the token, so the next round succeeds.
        Assert.False(signIn.IsDown || Api.IsLogined);
        Seconds(2);
        Assert.True(signIn.IsSuccess);
    }

    [Fact]
    public void The_first_request_signs_in_and_only_then_the_user_id_is_that_of_the_service()
    {
        NetworkManager.UserId = "local";
        Api.Friend.Listup.Send();
        // Sending alone changes nothing yet; the id changes once the login is answered.
        Assert.Equal("local", NetworkManager.UserId);
        Seconds(1);
        Assert.Equal("heartbeat create login listup", Service.Heard);
        Assert.Equal((FakeService.UserId, "account"), (NetworkManager.UserId, $"{Service.To(Login)[0].Data["account_token"]}"));
        Api.NetworkService = false;
        // The local id was kept beside that of the service and returns when the service is
        // switched off.
        Assert.Equal("local", NetworkManager.UserId);
    }

    [Fact]
    public void A_login_on_its_way_does_not_bring_the_former_user_back_after_an_import()
    {
        Service.Plan(Login, -11);
        Hub.Login("former");
        Seconds(1);
        SavedAccount.Adopt(new SaveData { AccountToken = "imported" });
        // This success belongs to the former account and arrives after the import, so it must not
        // count as a login.
        Service.To(Login)[0].Reply = FakeService.Success($"'session_token':'old','user':{{'user_id':'{FakeService.UserId}'}}");
        Seconds(1);
        Assert.False(Api.IsLogined);
        Seconds(5);
        Assert.True(Api.IsLogined);
        Assert.Equal(["former", "imported"], Service.To(Login).Select(login => $"{login.Data["account_token"]}"));
    }

    [Fact]
    public void A_closed_service_refuses_at_once_until_a_check_succeeds()
    {
        // Three zeros use up the sign-in's heartbeats and close the service; the 503 is for the
        // first check.
        Service.Plan(Heartbeat, 0, 0, 0, 503);
        var codes = Listen(Api.Friend.Listup);
        Hub.Login(null);
        Seconds(5);
        Api.Friend.Listup.Send();
        Seconds(6);
        Assert.Equal(-1, Api.Friend.Listup.Send());
        // One code is for the request that waited on the failing sign-in, the other for the one
        // refused at once with -1.
        Assert.Equal([12005, 12005], codes);

        List<ErrorCode> checks = [];
        for (var check = 0; check < 3; check++)
        {
            // One check serves both, and the first one's trouble is not the second one's.
            NetworkManager.ServiceCheck(_ => throw new InvalidOperationException());
            NetworkManager.ServiceCheck(checks.Add);
            Seconds(1);
            Assert.Equal(check == 0, NetworkManager.IsClosed);
        }
        Assert.Equal([ErrorCode.HttpServiceUnavailable, ErrorCode.None, ErrorCode.None], checks);
        // The failed check costs one heartbeat without a repeat. The second also signs in, and the
        // third, already signed in, needs only its heartbeat.
        Assert.EndsWith("heartbeat heartbeat create login heartbeat", Service.Heard);
    }

    [Fact]
    public void A_check_that_is_the_first_sign_in_has_all_its_attempts()
    {
        // Two failures leave the third heartbeat to succeed; the check reports once, with the
        // final result.
        Service.Plan(Heartbeat, 0, 0);
        List<ErrorCode> checks = [];
        NetworkManager.ServiceCheck(checks.Add);
        Seconds(12);
        Assert.Equal([ErrorCode.None], checks);
    }
}
