using System.Collections.Concurrent;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;
using Velmor.Net.Logging;
using Velmor.Server.Hosting;

namespace Velmor.Server.Tests.Online;

public sealed class HttpLimitTests : ServedTest
{
    readonly List<TcpClient> strangers = [];

    static CancellationToken Stop => TestContext.Current.CancellationToken;

    [Fact]
    public async Task Silent_connections_make_way_for_players()
    {
        using var services = Start(most: 20, bodySize: 1 << 20);
        var player = await WebUser.SignUp(Http, services.Endpoints.WebUrl);
        for (var i = 0; i < 60; i++) Connect(services.Port, "");
        Assert.Equal(200, await player.Try("/friend/listup"));
        await UntilLeft(20 - 1);
    }

    [Fact]
    public async Task Unfinished_bodies_have_one_allowance_together()
    {
        using var services = Start(most: 100, bodySize: 1 << 20);
        var almostWhole = "POST /system/report HTTP/1.1\r\nHost: x\r\nContent-Length: 600000\r\n\r\n" + new string(' ', 500_000);
        for (var i = 0; i < 10; i++) Connect(services.Port, almostWhole);
        await UntilLeft(2);
        await WebUser.SignUp(Http, services.Endpoints.WebUrl);
    }

    [Fact]
    public async Task A_line_that_breaks_is_no_failure_of_the_service()
    {
        using var log = new ErrorLog("FrontDoor");
        using var services = new Services(Options with { Data = Path.Combine(Options.Data, "open"), Address = "0.0.0.0" });
        using var caller = new TcpClient("127.0.0.1", services.Port);
        var line = new SslStream(caller.GetStream(), leaveInnerStreamOpen: true,
            (_, shown, _, _) => shown?.GetCertHashString() == services.Thumbprint);
        await line.AuthenticateAsClientAsync("velmor");
        await line.WriteAsync("POST /system/report HTTP/1.1\r\nHost: x\r\nContent-Length: 9\r\n\r\n{"u8.ToArray(), Stop);
        await Task.Delay(200, Stop);
        // Not with a farewell.
        caller.Client.Close(0);
        await Task.Delay(200, Stop);
        Assert.Empty(log.Lines);
    }

    [Fact]
    public async Task Strangers_fill_no_log_and_a_full_disk_ends_no_service()
    {
        var output = new FullDisk();
        var log = new ServerLog(output, Options.Time);
        for (var i = 0; i < 1000; i++) log.Write(Level.ERROR, "a frame that is no message");
        await log.Written;
        Assert.Equal(ServerLog.LinesAMinute, output.Asked);
        Pass(TimeSpan.FromMinutes(1));
        log.Write(Level.ERROR, "another");
        await log.Written;
        Assert.Equal(ServerLog.LinesAMinute + 2, output.Asked);
    }

    Services Start(int most, int bodySize) => new(Options with
    {
        Data = Path.Combine(Options.Data, "limited"),
        Realtime = Options.Realtime with { Limits = new() { MaxConnections = most, MaxTotalBodySize = bodySize } },
    });

    void Connect(int port, string request)
    {
        var client = new TcpClient("127.0.0.1", port);
        strangers.Add(client);
        try
        {
            client.GetStream().Write(Encoding.ASCII.GetBytes(request));
        }
        catch (IOException)
        {
            // Dropped already.
        }
    }

    async Task UntilLeft(int count)
    {
        while (strangers.Count(one => !IsDropped(one)) > count) await Task.Delay(20, Stop);
        strangers.ForEach(one => one.Dispose());
    }

    static bool IsDropped(TcpClient client) => client.Client.Poll(0, SelectMode.SelectRead);

    sealed class FullDisk : StringWriter
    {
        public int Asked { get; private set; }

        public override void WriteLine(string? value)
        {
            Asked++;
            throw new IOException("No space left on device");
        }
    }

    /// <summary>The errors of one logger. Other tests may log theirs meanwhile.</summary>
    sealed class ErrorLog : IHandler, IDisposable
    {
        readonly IHandler usual = LogManager.Instance.Handler;
        readonly string start;

        public ErrorLog(string logger)
        {
            start = $"ERROR {logger} ";
            LogManager.Instance.Handler = this;
        }

        public ConcurrentQueue<string> Lines { get; } = [];

        public void Write(Level level, string message)
        {
            if (message.StartsWith(start, StringComparison.Ordinal)) Lines.Enqueue(message);
            else usual.Write(level, message);
        }

        public void Dispose() => LogManager.Instance.Handler = usual;
    }
}
