using System.Runtime.InteropServices;
using Velmor.Net.Logging;
using Velmor.Server.Realtime;

namespace Velmor.Server.Hosting;

/// <summary>
/// To the system each connection is an open file. A process that has as many as it may can't load its next library either, and ends.
/// </summary>
static partial class OpenFiles
{
    /// <summary>Kept for libraries, of which there are up to 200, databases and the log.</summary>
    const int Reserve = 256;

    const int LimitOnLinux = 7, LimitOnMac = 8;

    static readonly Logger Logger = Logger.GetLogger(nameof(OpenFiles));

    /// <summary>Lowers the connections of each of so many servers to what this process may open.</summary>
    public static ServerLimits Fit(ServerLimits limits, int servers)
    {
        var files = CountAllowed();
        var most = Math.Max(2, (files - Reserve) / servers);
        if (most >= limits.MaxConnections) return limits;
        Logger.Warning($"The system allows {files} open files, so each server takes {most} connections and not {limits.MaxConnections}");
        // Neither strangers nor a single address may take all of the few.
        return limits with
        {
            MaxConnections = most,
            MaxConnectionsPerAddress = Math.Min(limits.MaxConnectionsPerAddress, most / 2),
            MaxStrangers = Math.Min(limits.MaxStrangers, most / 2),
        };
    }

    // The runtime has raised the limit to the highest that it may set.
    static int CountAllowed()
    {
        if (OperatingSystem.IsWindows()) return int.MaxValue;
        var kind = OperatingSystem.IsMacOS() ? LimitOnMac : LimitOnLinux;
        return GetLimit(kind, out var limit) == 0 ? (int)Math.Min(limit.Current, int.MaxValue) : int.MaxValue;
    }

    [LibraryImport("libc", EntryPoint = "getrlimit")]
    private static partial int GetLimit(int kind, out Limit limit);

    struct Limit
    {
        public nuint Current, Most;
    }
}
