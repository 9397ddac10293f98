/*
 * Starts the server as a program of its own, on free ports and with a temporary data folder, and
 * lets clients in the test process talk to it over the loopback address. ServerProcess picks the
 * ports, starts the command and reads its output until the services are reported open; Connect
 * then logs a client in on the master port. The tests hold the ServerProcess in a using
 * declaration, so the program is killed and its data deleted even when an assertion fails.
 */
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
        // Must come before the first Gift travels. It reaches this process alone, where both
        // clients live, so the server has to hand on the content without the type.
        ObjectFactory.Instance.Register(typeof(Gift));
        using var server = new ServerProcess("dotnet");
        var a = Connect(server.Port);
        Do((done, failed) => a.CreateRoom(new() { properties = new() { ["gift"] = new Gift { name = "drum" } } }, new(), done, failed));
        var b = Connect(server.Port);
        var room = Assert.Single(Search(b));
        Assert.Equal("drum", Assert.IsType<Gift>(room.properties!["gift"]).name);

        // Subscribed before b joins and relays, so the message can't arrive unheard.
        object? received = null;
        a.roomSession.roomClient.RoomRelayNotified += relay => received = relay.messageToRelay;
        Do((done, failed) => b.JoinRoom(room.MakeJoinArgs(new RoomMemberProperties()), done, failed));
        Do((done, failed) => b.roomSession.roomClient.Relay(new Gift { name = "flute" }, done, failed));
        WaitFor(() => received != null);
        Assert.Equal("flute", Assert.IsType<Gift>(received).name);
    }

    [Fact]
    public void More_strangers_than_the_system_allows_files_end_no_server()
    {
        const int Strangers = 600;
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The shell can't set the limit");
        // The limit of 500 lies below the 600 connections. The last "sh" fills $0, which leaves
        // "$@" with just the server's path and options. Through exec, dotnet takes the shell's
        // place, so Kill ends the server itself and not a shell around it.
        using var server = new ServerProcess("sh", "-c", "ulimit -n 500; exec dotnet \"$@\"", "sh");
        Connect(server.Port);
        List<TcpClient> strangers = [];
        for (var i = 0; i < Strangers; i++) strangers.Add(new TcpClient("127.0.0.1", server.WebPort));
        // The strangers are still connected at this point, so the login shows that the server goes
        // on serving.
        Connect(server.Port);
        strangers.ForEach(stranger => stranger.Dispose());
    }

    /// <summary>Logs in as soon as the server is up.</summary>
    ScalableNetworkStrategy Connect(int port)
    {
        var client = MakeClient(new ServerOptions().Keys.ApplicationId);
        var isConnected = false;
        Try();
        WaitFor(() => isConnected);
        return client;

        // A failed attempt starts the next one from its own callback after 50 ms; only a success
        // sets the flag that WaitFor looks at.
        void Try() => client.ConnectMasterServer("127.0.0.1", port, () => isConnected = true, _ =>
        {
            Thread.Sleep(50);
            Try();
        });
    }

    sealed class ServerProcess : IDisposable
    {
        readonly DirectoryInfo data = Directory.CreateTempSubdirectory("velmor-server");
        readonly Process process;

        /// <param name="command">Takes the path of the server and its options.</param>
        public ServerProcess(string command, params string[] arguments)
        {
            // A free port may be taken before the server is there.
            var attempts = 0;
            // Each round takes new ports, and three starts are the most: the third failure raises
            // attempts to 3 and ends the loop.
            do process = Start(command, arguments);
            while (!IsOpen() && ++attempts < 3);
        }

        public int WebPort { get; private set; }

        /// <summary>Of the master server.</summary>
        public int Port { get; private set; }

        public void Dispose()
        {
            // The folder is deleted last, after the process has ended, because a running server
            // could still be using its files.
            process.Kill();
            process.WaitForExit();
            process.Dispose();
            data.Delete(recursive: true);
        }

        Process Start(string command, string[] arguments)
        {
            (WebPort, Port) = (FindFreePort(), FindFreePort());
            string[] options =
            [
                typeof(RealtimeServer).Assembly.Location, "--data", Path.Combine(data.FullName, "data"), "--address", "127.0.0.1",
                "--port", $"{WebPort}", "--realtime:masterPort", $"{Port}", "--realtime:roomPort", "0",
            ];
            // The command's own arguments go first: "dotnet" has none and gets the server's path
            // at once, while "sh" needs its script ahead of it. IsOpen depends on the redirected
            // output.
            return Process.Start(new ProcessStartInfo(command, [.. arguments, .. options]) { RedirectStandardOutput = true })!;
        }

        bool IsOpen()
        {
            // Blocks until the line appears. ReadLine gives null once the output is closed, as
            // when the server ended early, and that counts as not open.
            while (process.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith("The services are open", StringComparison.Ordinal)) return true;
            return false;
        }

        static int FindFreePort()
        {
            // Port 0 lets the system choose; the listener is closed on return, which frees the
            // number for the server.
            using var listener = new TcpListener(IPAddress.Loopback, 0);
            listener.Start();
            return ((IPEndPoint)listener.LocalEndpoint).Port;
        }
    }

    sealed class Gift
    {
        public string? name;
    }
}
