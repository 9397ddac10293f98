using System.Net.Sockets;
using System.Text;

namespace Velmor.Server.Tests.Online;

public sealed class HttpLimitTests : ServedTest
{
    readonly List<TcpClient> strangers = [];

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
        while (strangers.Count(one => !IsDropped(one)) > count) await Task.Delay(20, TestContext.Current.CancellationToken);
        strangers.ForEach(one => one.Dispose());
    }

    static bool IsDropped(TcpClient client) => client.Client.Poll(0, SelectMode.SelectRead);
}
