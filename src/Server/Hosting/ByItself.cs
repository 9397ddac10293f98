using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.Extensions.Configuration;
using Velmor.Net.Logging;

namespace Velmor.Server.Hosting;

/// <summary>The server for a house or for many: open to the network, on fixed ports, until it is stopped.</summary>
static class ByItself
{
    public const string Help = """
        Opens the online services to guests until it is stopped, and prints the line that they join with.

          --port 9121                 three ports that the guests must reach
          --realtime:masterPort 9122
          --realtime:roomPort 9123
          --address 192.168.0.5       listens at this address of the machine alone
          --data DIR                  another folder for all that the services keep
          --certificate FILE          a PKCS#12 file in place of the services' own certificate
        """;

    /// <summary>
    /// Settings come from the command line, from variables that begin with VELMOR_, or from server.json where it is started.
    /// </summary>
    public static void Run(string[] arguments)
    {
        var options = new ConfigurationBuilder()
            .AddInMemoryCollection(new Dictionary<string, string?>
            {
                ["data"] = ServiceFolder.Usual.Location + "-for-guests",
                ["address"] = (Socket.OSSupportsIPv6 ? IPAddress.IPv6Any : IPAddress.Any).ToString(),
                ["port"] = "9121",
                ["realtime:masterPort"] = "9122",
                ["realtime:roomPort"] = "9123",
            })
            .AddJsonFile(Path.GetFullPath("server.json"), optional: true)
            .AddEnvironmentVariables("VELMOR_")
            .AddCommandLine(arguments)
            .Build()
            .Get<ServerOptions>()!;
        using var serving = new ServiceFolder(options.Data).TryServe() ?? throw new IOException($"Another server uses {options.Data}");
        LogManager.Instance.Handler = new ServerLog(Console.Out, TimeProvider.System);
        using var services = new Services(options);
        Console.WriteLine("The services are open. Everybody, also on this machine, joins with:");
        foreach (var address in AddressesOf(options))
            Console.WriteLine(
                $"  {Game} --server {new IPEndPoint(address, services.Port)}{(services.Thumbprint is { } pin ? "#" + pin : "")}");
        WaitForStop();
    }

    /// <summary>A published folder has the game beside the server, under its own name.</summary>
    static string Game => Path.Exists(Path.Combine(AppContext.BaseDirectory, "Velmor")) ? "./Velmor"
        : Path.Exists(Path.Combine(AppContext.BaseDirectory, "Velmor.exe")) ? @".\Velmor"
        : "./play";

    /// <summary>First those of the card that leads out of the house: others may lead into a VPN or to this machine's containers.</summary>
    static IEnumerable<IPAddress> AddressesOf(ServerOptions options) =>
        IPAddress.Parse(options.Address) is var address && !address.Equals(IPAddress.Any) && !address.Equals(IPAddress.IPv6Any)
            ? [address]
            : NetworkInterface.GetAllNetworkInterfaces()
                .Where(adapter => adapter.OperationalStatus != OperationalStatus.Down)
                .OrderByDescending(adapter => adapter.GetIPProperties().GatewayAddresses.Count > 0)
                .SelectMany(adapter => adapter.GetIPProperties().UnicastAddresses, (_, entry) => entry.Address)
                .Where(one => one.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(one))
                .DefaultIfEmpty(IPAddress.Loopback);

    static void WaitForStop()
    {
        using var stopped = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        stopped.Wait();

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stopped.Set();
        }
    }
}
