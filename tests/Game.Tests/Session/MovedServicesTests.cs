/*
 * Lets a real master server die and checks that the client finds its successor at another port.
 * Found holds the address that the service search will report, so changing it plays the part of
 * the move. The loss is noticed once by a failing web request and once by a failing room search,
 * and either must lead to the new address.
 */
using Velmor.Game.Foundation;
using Velmor.Game.Net;
using Velmor.Game.Session;
using Velmor.Game.Tests.Web;
using Velmor.Game.Web;
using Velmor.Net.Services;
using Velmor.Server.Realtime;

namespace Velmor.Game.Tests.Session;

public sealed class MovedServicesTests : WebRun
{
    /// <summary>
    /// Port 0 lets two servers run side by side; their real ports are read from MasterPort.
    /// </summary>
    static readonly RealtimeServerOptions Usual = new() { ApplicationId = ServiceKeys.Read().ApplicationId, MasterPort = 0 };

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_master_server_that_has_died_is_found_at_its_new_port_whoever_misses_it(bool isWebFirst)
    {
        Controller.Add<ErrorHandlingController>();
        Controller.Add<GameConnectionManager>();
        using var former = new RealtimeServer(Usual);
        using var next = new RealtimeServer(Usual);
        Found = new("http://127.0.0.1", former.MasterPort);
        ServiceSearch.Of(World).Repeat();
        SignIn();
        Assert.Equal(ErrorCode.None, Connect());

        former.Dispose();
        // The client must have noticed the loss first, or the next step could still meet the old
        // session.
        Until(() => !QuorlNetwork.instance.masterSession.IsConnected);
        Found = Found with { MasterPort = next.MasterPort };
        if (isWebFirst)
        {
            Service.Plan("/friend/listup", 0);
            Api.Friend.Listup.Send();
            Frames(3);
        }
        else
        {
            Assert.False(Search());
        }
        Assert.Equal(ErrorCode.None, Connect());
        Assert.True(Search());
    }

    ErrorCode Connect() => Await<ErrorCode>(tell => Hub.Connect().OnConnected += code => tell((ErrorCode)code));

    bool Search() => Await<bool>(tell => QuorlNetwork.instance.SearchRoom(limit: 1, offset: 0, _ => tell(true), _ => tell(false)));

    T Await<T>(Action<Action<T>> ask)
        where T : struct
    {
        T? answer = null;
        ask(told => answer = told);
        Until(() => answer is not null);
        return answer!.Value;
    }

    /// <summary>
    /// Frames have to go on during the wait, since the answers are handed out in them.
    /// </summary>
    void Until(Func<bool> holds) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Frames(1);
        return holds();
    }, TimeSpan.FromSeconds(30)));
}
