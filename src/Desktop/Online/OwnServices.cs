using System.Diagnostics;
using System.Net;
using Velmor.Engine;
using Velmor.Net.Services;
using Velmor.Server.Hosting;

namespace Velmor.Desktop.Online;

/// <summary>The services of this machine, as one game uses them: it starts them unless they run, and they stay until it lets go.</summary>
public sealed class OwnServices(ServiceFolder folder) : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);
    static readonly TimeSpan LookInterval = TimeSpan.FromMilliseconds(100);

    readonly Lock attending = new();
    IDisposable? attendance;
    bool isDisposed;

    /// <exception cref="IOException">They can't be started.</exception>
    public async Task<ServiceEndpoints> Find(HttpService http)
    {
        var watch = Stopwatch.StartNew();
        Process? started = null;
        try
        {
            for (; watch.Elapsed < Patience && !isDisposed; await Task.Delay(LookInterval))
            {
                if (!TryAttend()) continue;
                if (folder.IsServed())
                {
                    if (await TryGreet(http) is { } endpoints) return endpoints;
                }
                else if (started is null or { HasExited: true, ExitCode: 0 })
                {
                    // One that finds the folder taken ends at once, also when a game was just looking whether it is.
                    started?.Dispose();
                    started = Start();
                }
                else if (started.HasExited)
                {
                    break;
                }
            }
        }
        finally
        {
            started?.Dispose();
        }
        throw new IOException($"they don't start; see server.log in {folder.Location}");
    }

    public void Dispose()
    {
        lock (attending)
        {
            isDisposed = true;
            attendance?.Dispose();
        }
    }

    bool TryAttend()
    {
        lock (attending) return !isDisposed && (attendance ??= folder.TryAttend()) is not null;
    }

    async Task<ServiceEndpoints?> TryGreet(HttpService http)
    {
        try
        {
            return folder.ReadPort() is { } port ? await ServerAddress.Read($"{IPAddress.Loopback}:{port}")!.Greet(http) : null;
        }
        catch (IOException)
        {
            // The port is that of a server which has ended.
            return null;
        }
    }

    // It gets streams of its own: whoever reads the game's output would otherwise wait for the server's end too.
    Process Start()
    {
        // A published game brings its own runtime, and the machine may have no other.
        var program = Path.Combine(AppContext.BaseDirectory, "Velmor.Server");
        string[] command = Options.IsPublished ? [OperatingSystem.IsWindows() ? program + ".exe" : program] : ["dotnet", program + ".dll"];
        return Process.Start(new ProcessStartInfo(command[0], [.. command[1..], BesideGames.Option, folder.Location])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            CreateNoWindow = true,
        })!;
    }
}
