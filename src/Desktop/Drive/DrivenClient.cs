namespace Velmor.Desktop.Drive;

/// <summary>A client that is played from lines. It has a fresh data folder of its own unless the options name one.</summary>
public sealed class DrivenClient : IDisposable
{
    readonly DirectoryInfo? freshFolder;
    readonly DrivePlayer player;

    /// <param name="company">Brings the services, and the other clients; the frames then keep their real pace.</param>
    public DrivenClient(Options options, TextWriter output, Company? company = null)
    {
        if (!options.NamesDataFolder)
        {
            freshFolder = Directory.CreateTempSubdirectory("velmor");
            options = options with { DataFolder = freshFolder.FullName };
        }
        Client = new Client(options with { Services = company?.Services.Endpoints });
        player = new DrivePlayer(Client, output, company);
    }

    public Client Client { get; }

    /// <inheritdoc cref="DrivePlayer.Play(string, IEnumerable{string})"/>
    public bool Play(string name, IEnumerable<string> lines) => player.Play(name, lines);

    public void Dispose()
    {
        Client.Dispose();
        freshFolder?.Delete(recursive: true);
    }
}
