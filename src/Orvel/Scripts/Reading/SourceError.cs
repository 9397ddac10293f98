namespace Velmor.Orvel.Scripts;

/// <summary>Something in a script or table that cannot be understood, with the place where it stands.</summary>
public sealed class SourceError(string file, int line, string what) : Exception($"{file}:{line}: {what}")
{
    public string File { get; } = file;

    public int Line { get; } = line;

    public string What { get; } = what;
}
