/*
 * Builds the client's controllers around a fake transport and offers helpers to sign in, let time
 * pass, cut the network and compare request times. The search and the transport enter the world
 * before the controllers are added; the user setup and one frame follow. Requests are timed by the
 * world's clock, so a test must run frames before it expects an answer.
 */
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Web;
using Velmor.Net.Services;

namespace Velmor.Game.Tests.Web;

/// <summary>The web client before a fake service, on the clock of the frames.</summary>
public abstract class WebRun : TestRun
{
    protected WebRun()
    {
        // Found is read when a search runs, not here, so a test can change how a later search
        // ends.
        World.Add(new ServiceSearch(() => Task.FromResult<ServiceEndpoints?>(Found)));
        World.Add<IWebTransport>(Service = new FakeService(World.Clock));
        Controller.Add<ApplicationController>();
        Api = Controller.Add<ApiController>();
        Caches = Controller.Add<WebDataController>();
        Hub = Controller.Add<ApiSequenceController>();
        Controller.Add<NetworkController>();
        ServiceManager.SetupUserAsync(null, null);
        Frames(1);
    }

    /// <summary>What a search for the services ends with.</summary>
    protected ServiceEndpoints? Found { get; set; } = new("https://first", 1);

    protected FakeService Service { get; }

    protected ApiController Api { get; }

    protected WebDataController Caches { get; }

    protected ApiSequenceController Hub { get; }

    protected static string Id(int number) => UserManager.IdFormat(number);

    protected static List<int> Listen(IWebApiRequestManager action)
    {
        List<int> codes = [];
        action.OnResponse += result => codes.Add((int)result.Code);
        return codes;
    }

    /// <summary>
    /// Compares neighbours only; fewer than two requests give no pair and pass.
    /// </summary>
    protected static void AssertApart(double seconds, List<FakeService.Request> requests) => Assert.All(
        requests.Zip(requests.Skip(1)), pair => Assert.InRange(pair.Second.Time - pair.First.Time, seconds - 0.01, seconds + 0.25));

    /// <summary>The service forgets the requests that it took.</summary>
    protected void SignIn()
    {
        Hub.Login(null);
        Seconds(1);
        Assert.True(Api.IsLogined);
        Service.Requests.Clear();
    }

    /// <summary>
    /// Rounding keeps a product just under a whole number from losing a frame.
    /// </summary>
    protected void Seconds(double seconds) => Frames((int)Math.Round(seconds * Clock.FrameRate));

    protected void SetOffline(bool isOffline) => World.Get<Preferences>().Set("device.offline", isOffline);

    protected void LoseNetwork()
    {
        // The preference must be set before the check, which would otherwise find the old value.
        SetOffline(true);
        NetworkManager.CheckNetwork();
    }
}
