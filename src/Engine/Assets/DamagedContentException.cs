namespace Velmor.Engine;

/// <summary>A content file that can't be read as what it should be. The message names the file and says what was found.</summary>
public sealed class DamagedContentException(string file, string found, Exception? cause = null) : IOException($"{file}: {found}", cause)
{
    public string File { get; } = file;
}
