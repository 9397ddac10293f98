using System.Runtime.InteropServices;
using Velmor.Net.Logging;
using Velmor.Server.Common;

namespace Velmor.Server.Hosting;

/// <summary>The server that a game has started: on loopback, on free ports, and for as long as any game of this machine runs.</summary>
public static class BesideGames
{
    /// <summary>The command line is this, followed by the data folder.</summary>
    public const string Option = "--beside-games";

    static readonly TimeSpan LookInterval = TimeSpan.FromMilliseconds(500);

    /// <summary>Ends at once when another server has the folder.</summary>
    internal static void Run(ServiceFolder folder)
    {
        // The terminal of the first game may close, or that game may be interrupted, while others play on.
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, signal => signal.Cancel = true);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal => signal.Cancel = true);
        IDisposable? deserted;
        using (var serving = folder.TryServe())
        {
            if (serving is null) return;
            var log = new StreamWriter(OwnersOnly.Open(Path.Combine(folder.Location, "server.log"), FileMode.Create, FileAccess.Write))
            {
                AutoFlush = true,
            };
            Console.SetOut(log);
            Console.SetError(log);
            LogManager.Instance.Handler = new ServerLog(log, TimeProvider.System);
            using var services = new Services(new ServerOptions { Data = folder.Location });
            folder.Announce(services.Port);
            while ((deserted = folder.TryShutGamesOut()) is null) Thread.Sleep(LookInterval);
        }
        // Only now, so that the next game's server finds the folder free.
        deserted.Dispose();
    }
}
