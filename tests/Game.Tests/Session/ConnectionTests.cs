/*
 * Drives the connection code while the master server cannot be reached, and checks which error
 * codes come out and how often listeners are told. The constructor sets up the controllers, an
 * address where nothing answers, and a signed-in player. From there the tests take either that
 * dead address or a lost network. Waits for real connection attempts use the clock, and the time
 * limits of searches use game seconds.
 */
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Tests.Web;
using Velmor.Game.Web;
using Velmor.Net.Client.Core;
using ErrorCode = Velmor.Game.Foundation.ErrorCode;

namespace Velmor.Game.Tests.Session;

/// <summary>With a web service, but no master server that could be reached.</summary>
public class ConnectionTests : WebRun
{
    readonly ErrorHandlingController errors;

    public ConnectionTests()
    {
        errors = Controller.Add<ErrorHandlingController>();
        Controller.Add<GameConnectionManager>();
        NetworkController.Instance!.RedirectSet(new() { match_url = "127.0.0.1:1" });
        SignIn();
    }

    /// <summary>
    /// Code and closing depend on the event as well as on the number: 4 gives 20086 for a join and
    /// leaves the services open, but 20053 for a search and closes them. Equal codes do not mean
    /// equal ends either, as 5003 and 4000 show.
    /// </summary>
    [Theory]
    [InlineData(ErrorEventType.JoinRoom, 5003, 20087, false)]
    [InlineData(ErrorEventType.JoinRoom, 5009, 20039, false)]
    [InlineData(ErrorEventType.JoinRoom, 5007, 20034, false)]
    [InlineData(ErrorEventType.JoinRoom, 4, 20086, false)]
    [InlineData(ErrorEventType.JoinRoom, 4000, 20087, true)]
    [InlineData(ErrorEventType.CreateRoom, 11, 20086, true)]
    [InlineData(ErrorEventType.CreateRoom, 5011, 20013, false)]
    [InlineData(ErrorEventType.SearchRoom, 4, 20053, true)]
    [InlineData(ErrorEventType.DeleteRoom, 11, 20019, false)]
    [InlineData(ErrorEventType.DeleteRoom, 1, 20000, false)]
    [InlineData(ErrorEventType.MultiLogin, 1007, 20003, false)]
    public void Failures_become_the_games_codes_and_some_close_the_services(ErrorEventType type, int failure, int code, bool closes)
    {
        Assert.Equal((ErrorCode)code, errors.ErrorHandling(type, new(null!, new ErrorCodeException(failure))));
        Assert.Equal(closes, NetworkManager.IsClosed);
    }

    [Theory]
    [InlineData(false, -1)]
    [InlineData(true, 20004)]
    public void All_who_ask_for_the_master_server_hear_once_whoever_logs_in_and_fails(bool isOffline, int code)
    {
        // Somebody else has started the login here, and those who ask afterwards must share its
        // result.
        if (isOffline) LoseNetwork();
        else GameConnectionManager.Instance!.Login(null, null);
        List<int> heard = [];
        // A listener that throws must not keep the three after it from hearing.
        Hub.Connect().OnConnected += _ => throw new InvalidOperationException("A listener has failed.");
        for (var i = 0; i < 3; i++) Hub.Connect().OnConnected += heard.Add;
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Frames(1);
            return heard.Count > 0;
        }, TimeSpan.FromSeconds(30)));
        // A few frames more, so that a second call to a listener would still be caught.
        Frames(3);
        Assert.Equal([code, code, code], heard);
    }

    [Theory]
    [InlineData(false, -1, 20086)]
    [InlineData(true, 20076, 20083)]
    public void Searches_end_once_without_a_network_or_a_master_server(bool isOffline, int listError, int pollError)
    {
        if (isOffline) LoseNetwork();
        List<object?> heard = [];
        var list = Hub.ExecuteRoomMatch();
        list.OnMatched = heard.Add;
        var poll = (InvitedNotificationSequencer)Hub.CheckInvitedMessage();
        poll.OnResponse = isInvited => heard.Add(isInvited);
        var byNumber = Hub.SearchRoomId("012345");
        // At 9.5 seconds the offline searches have both answered, while those with a dead server
        // are still waiting; by 12.5 seconds they have given up too.
        Seconds(9.5);
        Assert.Equal(isOffline ? 2 : 0, heard.Count);
        Seconds(3);
        // Sorts null first, as the order in which the two searches end is not fixed.
        Assert.Equal([null, false], heard.OrderBy(answer => answer is not null));
        Assert.Equal((listError, pollError, 20077), ((int)list.LastErrorCode, (int)poll.LastErrorCode, (int)byNumber.LastError));
    }

    /// <summary>
    /// What cannot be read keeps its value from the constructor: without a usable port it stays 1,
    /// and without an address the host stays as well.
    /// </summary>
    [Theory]
    [InlineData("east:9000", "east", 9000)]
    [InlineData("east", "east", 1)]
    [InlineData("east:x", "east", 1)]
    [InlineData("", "127.0.0.1", 1)]
    public void A_region_brings_its_addresses_as_far_as_they_can_be_read(string master, string host, int port)
    {
        var network = NetworkController.Instance!;
        // The third entry belongs to the EU; the others are blank, so a wrong pick would show.
        network.defaultUrls = [new(), new(), new() { api_url = "https://east", match_url = master }, new()];
        ApplicationController.Instance!.SetSelectServer(RegionType.EU);
        Assert.Equal(("https://east", host, port), (network.WebApiBaseUrl, network.QuorlUrl.host, network.QuorlUrl.port));
    }
}
