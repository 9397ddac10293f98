namespace Velmor.ContentBuilder;

/// <summary>Makes plain files that the game reads by their paths.</summary>
public sealed class FileMaker : Maker
{
    internal FileMaker(ContentBuild build) : base(build) { }

    internal Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>Gives a file its contents; the path counts from the folder that holds the game's content.</summary>
    public void Write(string path, byte[] contents) => Files[path] = contents;
}
