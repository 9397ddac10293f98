using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Velmor.Net.Client.Rooms;
using Velmor.Net.Client.Strategies;
using Velmor.Net.Serialization;
using Velmor.Server.Realtime;

namespace Velmor.Server.Tests.Realtime;

/// <summary>A server in a process of its own doesn't know the classes that players send each other.</summary>
public class ServerProcessTests : RealtimeFixture
{
    [Fact]
    public void What_only_the_players_know_passes_through()
    {
        ObjectFactory.Instance.Register(typeof(Gift));
        var port = FindFreePort();
        var data = Directory.CreateTempSubdirectory("velmor-server");
        string[] arguments =
        [
            typeof(RealtimeServer).Assembly.Location, "--data", Path.Combine(data.FullName, "data"), "--address", "127.0.0.1",
            "--port", "0", "--realtime:masterPort", $"{port}", "--realtime:roomPort", "0",
        ];
        using var server = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        try
        {
            var a = Connect(port);
            Do((done, failed) => a.CreateRoom(new() { properties = new() { ["gift"] = new Gift { name = "drum" } } }, new(), done, failed));
            var b = Connect(port);
            var room = Assert.Single(Search(b));
            Assert.Equal("drum", Assert.IsType<Gift>(room.properties!["gift"]).name);

            object? received = null;
            a.roomSession.roomClient.RoomRelayNotified += relay => received = relay.messageToRelay;
            Do((done, failed) => b.JoinRoom(room.MakeJoinArgs(new RoomMemberProperties()), done, failed));
            Do((done, failed) => b.roomSession.roomClient.Relay(new Gift { name = "flute" }, done, failed));
            WaitFor(() => received != null);
            Assert.Equal("flute", Assert.IsType<Gift>(received).name);
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            data.Delete(recursive: true);
        }
    }

    static int FindFreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    /// <summary>Logs in as soon as the server is up.</summary>
    ScalableNetworkStrategy Connect(int port)
    {
        var client = MakeClient(new ServerOptions().Keys.ApplicationId);
        var isConnected = false;
        Try();
        WaitFor(() => isConnected);
        return client;

        void Try() => client.ConnectMasterServer("127.0.0.1", port, () => isConnected = true, _ =>
        {
            Thread.Sleep(50);
            Try();
        });
    }

    sealed class Gift
    {
        public string? name;
    }
}
