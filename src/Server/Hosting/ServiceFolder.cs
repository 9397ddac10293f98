using Velmor.Server.Common;

namespace Velmor.Server.Hosting;

/// <summary>
/// The data folder of a server, where it and the games of its machine find each other. They speak by file locks, which the
/// system lifts however a process ends.
/// </summary>
public sealed class ServiceFolder(string path)
{
    /// <summary>Holds the port of the server that runs. A killed one leaves it behind.</summary>
    string PortFile => Path.Combine(path, "port");

    public string Location => path;

    /// <summary>Where the services of this machine's player keep their data.</summary>
    public static ServiceFolder Usual => new(Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Velmor", "services"));

    /// <summary>Held by each game while it runs; null while a server is just ending.</summary>
    public IDisposable? TryAttend() => TryLock("games.lock", FileShare.Read);

    /// <summary>Succeeds only while no game runs, and keeps new ones waiting.</summary>
    public IDisposable? TryShutGamesOut() => TryLock("games.lock", FileShare.None);

    /// <summary>
    /// Held by the one server that uses the folder. Whoever gets it forgets the port of the last one, which may be anybody's now.
    /// </summary>
    public IDisposable? TryServe()
    {
        var serving = TryLock("server.lock", FileShare.None);
        if (serving is not null) File.Delete(PortFile);
        return serving;
    }

    /// <summary>Whether a server has the folder; it may be about to start, without a port yet.</summary>
    public bool IsServed()
    {
        using var free = TryServe();
        return free is null;
    }

    /// <summary>Whether that is the port of the server which has the folder now.</summary>
    public bool IsServedAt(int port) => IsServed() && ReadPort() == port;

    public void Announce(int port)
    {
        File.WriteAllText(PortFile + ".new", $"{port}");
        File.Move(PortFile + ".new", PortFile, overwrite: true);
    }

    public int? ReadPort() => File.Exists(PortFile) && int.TryParse(File.ReadAllText(PortFile), out var port) ? port : null;

    FileStream? TryLock(string name, FileShare share)
    {
        OwnersOnly.CreateFolder(path);
        try
        {
            // A network drive gives a lock that shuts others out only to those who may write.
            var access = share == FileShare.None ? FileAccess.ReadWrite : FileAccess.Read;
            return OwnersOnly.Open(Path.Combine(path, name), FileMode.OpenOrCreate, access, share);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
