using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Velmor.Desktop;
using Velmor.Desktop.Drive;
using Velmor.Desktop.Online;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Web;
using Velmor.Server;
using Velmor.Server.Hosting;

namespace Velmor.Scenarios;

public sealed class OnlineTests : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    readonly string folder = Directory.CreateTempSubdirectory("velmor").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task Games_that_start_together_share_one_server_which_ends_after_the_last()
    {
        // Another program has got the port of the last server, which was killed.
        var place = new ServiceFolder(folder);
        using var stranger = new TcpListener(IPAddress.Loopback, 0);
        stranger.Start();
        place.Announce(((IPEndPoint)stranger.LocalEndpoint).Port);

        using var http = new HttpService { IsServedAt = place.IsServedAt };
        var talk = http.Send($"http://{stranger.LocalEndpoint}/", "secret"u8.ToArray());
        using (var heard = await stranger.AcceptTcpClientAsync(TestContext.Current.CancellationToken))
            Assert.Equal(-1, heard.GetStream().ReadByte());
        Assert.True(SpinWait.SpinUntil(() => talk.IsNetworkError, Patience));

        using var first = new OwnServices(place);
        using var second = new OwnServices(place);
        var found = await Task.WhenAll(first.Find(http), second.Find(http));
        Assert.Equal(found[0], found[1]);
        Assert.False(stranger.Pending());

        first.Dispose();
        Assert.Null(place.TryShutGamesOut());
        Assert.Equal(found[0], await second.Find(http));
        second.Dispose();
        var watch = Stopwatch.StartNew();
        IDisposable? free;
        while ((free = place.TryServe()) is null && watch.Elapsed < Patience) await Task.Delay(100, TestContext.Current.CancellationToken);
        Assert.NotNull(free);
        free.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_guest_remembers_his_server_and_trusts_only_its_thumbprint(bool isRight)
    {
        using var house = new Services(new ServerOptions { Data = Path.Combine(folder, "server"), Address = "0.0.0.0" });
        // It comes out of a chat, with characters around it that nobody sees.
        var line = $"\u2066127.0.0.1:{house.Port}#{(isRight ? house.Thumbprint : new string('A', 40))}\u2069";
        var data = Path.Combine(folder, "guest");
        new GameRun(Options.Read(["--data", data, "--server", line])).Dispose();

        using var run = new GameRun(new Options { DataFolder = data });
        var search = run.Client.Ask(world => world.Get<ServiceSearch>());
        Assert.True(SpinWait.SpinUntil(() => search.IsDone, Patience));
        Assert.Equal(isRight ? house.Endpoints : null, search.Endpoints);
        Assert.Equal(isRight ? SystemText.A13 : SystemText.ServerIsNew, run.Ask(() => NetworkManager.Unreachable));
        if (!isRight) run.Play("allow has another thumbprint");
        run.Boot();
    }

    [Fact]
    public void A_server_that_starts_after_the_game_is_found_at_the_next_try()
    {
        var options = new ServerOptions { Data = Path.Combine(folder, "server") };
        using (var former = new Services(options)) options = options with { Port = former.Port };
        using var run = new GameRun(Options.Read(["--data", Path.Combine(folder, "guest"), "--server", $"127.0.0.1:{options.Port}"]));
        run.Play("allow doesn't answer");
        run.Boot();
        var search = run.Client.Ask(world => world.Get<ServiceSearch>());
        Assert.Equal(ErrorCode.WebSystemClosedService, Try());
        using var late = new Services(options);
        Assert.Equal(ErrorCode.None, Try());

        ErrorCode Try()
        {
            ErrorCode? result = null;
            run.Do(_ => NetworkManager.ServiceCheck(code => result = code));
            while (result is null)
            {
                // The search takes real time, and a request that waits for it counts frames.
                Assert.True(SpinWait.SpinUntil(() => search.IsDone, Patience));
                run.Play("wait 1");
            }
            return result.Value;
        }
    }

    [Fact]
    public void When_one_driven_client_fails_the_others_stop_waiting_for_it()
    {
        using var company = new Company();
        using var output = new StringWriter();
        (string, string[])[] files = [("one", ["meet never", "wait 100000"]), ("two", ["expect frame<0"])];
        Assert.False(company.Play(new Options { Headless = true }, files, output));
        Assert.Contains("two:1", output.ToString());
    }
}
