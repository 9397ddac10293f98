using Velmor.Game.Save;

namespace Velmor.Scenarios;

/// <summary>A disk whose writes fail while it has an error.</summary>
sealed class FailingDisk : SaveDisk
{
    public static IOException Full => new("", OperatingSystem.IsWindows() ? 112 : 28);

    public IOException? Error { get; set; }

    public int Writes { get; private set; }

    public override void Flush(FileStream file)
    {
        Writes++;
        if (Error != null) throw Error;
    }
}
