namespace Velmor.Desktop.Start;

/// <summary>Keeps a second game out of a data folder: each would overwrite what the other has saved.</summary>
public sealed class DataFolderLock : IDisposable
{
    // The system frees an open file when its process dies. The file itself stays, and means nothing.
    readonly FileStream file;

    /// <exception cref="StartFailure">Another game has the folder.</exception>
    public DataFolderLock(string dataFolder)
    {
        try
        {
            file = new FileStream(Path.Combine(dataFolder, "velmor.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e)
        {
            throw new StartFailure(
                $"Another game is already using {dataFolder}: please close it first, or give this one a folder of its own with --data.", e);
        }
    }

    public void Dispose() => file.Dispose();
}
