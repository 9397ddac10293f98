namespace Velmor.Game.Save;

/// <summary>The steps by which a save changes the disk; tests break them one by one. What is made here only its owner can read.</summary>
public class SaveDisk
{
    const UnixFileMode OwnerFile = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    const UnixFileMode OwnerFolder = OwnerFile | UnixFileMode.UserExecute;

    const int WindowsHandleDiskFull = 39;
    const int WindowsDiskFull = 112;
    const int UnixNoSpace = 28;
    const int LinuxOverQuota = 122;
    const int MacOverQuota = 69;

    public static bool IsFull(Exception error) => error is IOException && (OperatingSystem.IsWindows()
        ? (error.HResult & 0xFFFF) is WindowsDiskFull or WindowsHandleDiskFull
        : error.HResult is UnixNoSpace or LinuxOverQuota or MacOverQuota);

    public static bool IsFailure(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>On Windows the user's own data folder keeps others out already.</summary>
    public virtual void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, OwnerFolder);
    }

    public virtual FileStream CreateFile(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerFile;
        return new FileStream(path, options);
    }

    public virtual void Flush(FileStream file)
    {
        file.Flush(flushToDisk: true);
        // A full disk may take a part and call it done.
        if (file.Length >= file.Position) return;
        throw new IOException("The disk is full", OperatingSystem.IsWindows() ? WindowsDiskFull : UnixNoSpace);
    }

    /// <summary>One atomic step: at any moment the target is either the old file or the new one.</summary>
    public virtual void Replace(string source, string target) => Patiently(() =>
    {
        File.Move(source, target, overwrite: true);
        return true;
    });

    /// <summary>A virus scanner or a backup that uses a file stands in the way for a moment.</summary>
    public static T Patiently<T>(Func<T> step)
    {
        for (var tries = 20; ; tries--)
        {
            try
            {
                return step();
            }
            catch (Exception e) when (tries > 1 && IsFailure(e))
            {
                Thread.Sleep(50);
            }
        }
    }

    public virtual void Delete(string path) => File.Delete(path);
}
