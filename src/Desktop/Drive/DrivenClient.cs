using Velmor.Desktop.Start;

namespace Velmor.Desktop.Drive;

/// <summary>A client that is played from lines. It has a fresh data folder of its own unless the options name one.</summary>
public sealed class DrivenClient : IDisposable
{
    readonly DirectoryInfo? freshFolder;
    readonly DataFolderLock folder;
    readonly TextWriter output;
    readonly Company? company;
    DrivePlayer player;

    /// <param name="company">Brings the services, and the other clients.</param>
    /// <exception cref="StartFailure">Another game has the data folder.</exception>
    public DrivenClient(Options options, TextWriter output, Company? company = null)
    {
        this.output = output;
        this.company = company;
        if (!options.NamesDataFolder)
        {
            freshFolder = Directory.CreateTempSubdirectory("velmor");
            options = options with { DataFolder = freshFolder.FullName };
        }
        Directory.CreateDirectory(options.DataFolder);
        folder = new DataFolderLock(options.DataFolder);
        Client = new Client(options with { Services = company?.Services.Endpoints ?? options.Services });
        player = new DrivePlayer(Client, output, company);
    }

    public Client Client { get; private set; }

    /// <summary>Plays all lines. False when one failed; the output then names it and the reason.</summary>
    public bool Play(string name, string[] lines)
    {
        var first = 0;
        while (Array.FindIndex(lines, first, text => DriveLine.Read(text)?.Command == "restart") is >= 0 and var restart)
        {
            if (!player.Play(name, lines[first..restart], first)) return false;
            lock (company?.Windows ?? new()) Restart();
            first = restart + 1;
        }
        return player.Play(name, lines[first..], first);
    }

    public void Dispose()
    {
        Client.Dispose();
        folder.Dispose();
        freshFolder?.Delete(recursive: true);
    }

    void Restart()
    {
        Client.Dispose();
        Client = new Client(Client.Options);
        player = new DrivePlayer(Client, output, company);
    }
}
