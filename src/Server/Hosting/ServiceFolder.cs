using Velmor.Server.Common;

namespace Velmor.Server.Hosting;

/// <summary>
/// The data folder of a server, where it and the games of its machine find each other. They speak by file locks, which the
/// system lifts however a process ends.
/// </summary>
public sealed class ServiceFolder(string path)
{
    /// <summary>Holds the port of the server that runs, or ran last.</summary>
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

    /// <summary>Held by the one server that uses the folder.</summary>
    public IDisposable? TryServe() => TryLock("server.lock", FileShare.None);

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
            return OwnersOnly.Open(Path.Combine(path, name), FileMode.OpenOrCreate, FileAccess.Read, share);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
