namespace Velmor.Desktop.Start;

/// <summary>
/// What has gone wrong, in the data folder. A full file becomes the old one, so that the two never outgrow twice its size.
/// </summary>
public sealed class LogFile
{
    public const int MostBytes = 512 * 1024;

    readonly Lock writing = new();
    string? last;

    /// <exception cref="StartFailure">The folder can't be written, so no game could be saved there.</exception>
    public LogFile(string dataFolder)
    {
        Location = Path.Combine(dataFolder, "velmor.log");
        try
        {
            Directory.CreateDirectory(dataFolder);
            File.AppendAllText(Location, "");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartFailure($"Nothing can be saved in {dataFolder}: please make it writable, or name another with --data.", e);
        }
    }

    public string Location { get; }

    /// <summary>A line that repeats the one before is left out: a fault may come in every frame.</summary>
    public void Write(string text)
    {
        lock (writing)
        {
            if (text == last) return;
            last = text;
            try
            {
                if (new FileInfo(Location) is { Exists: true, Length: >= MostBytes } full)
                    full.MoveTo(Path.ChangeExtension(Location, ".old.log"), overwrite: true);
                File.AppendAllText(Location, $"{DateTime.Now:s} {text}{Environment.NewLine}");
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The line has been shown on the terminal; a full disk is told by whoever saves next.
            }
        }
    }
}
