using Velmor.Game.Save;

namespace Velmor.Game.Tests.Save;

/// <summary>A disk that throws at one of its steps. Without an error it takes half a file and calls it done.</summary>
sealed class BreakingDisk(string step, Exception? error) : SaveDisk
{
    public static BreakingDisk Full =>
        new(nameof(Flush), new IOException("full", OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28));

    public override void CreateFolder(string path)
    {
        Reach(nameof(CreateFolder));
        base.CreateFolder(path);
    }

    public override FileStream CreateFile(string path)
    {
        Reach(nameof(CreateFile));
        return base.CreateFile(path);
    }

    public override void Flush(FileStream file)
    {
        if (step == nameof(Flush)) RandomAccess.SetLength(file.SafeFileHandle, file.Length / 2);
        Reach(nameof(Flush));
        base.Flush(file);
    }

    public override void Replace(string source, string target)
    {
        Reach(nameof(Replace));
        base.Replace(source, target);
    }

    public override void Delete(string path)
    {
        Reach(nameof(Delete));
        base.Delete(path);
    }

    void Reach(string name)
    {
        if (name == step && error != null) throw error;
    }
}
