namespace Velmor.ContentBuilder;

/// <summary>What a content program works with. It remembers all that was read, so that a later change makes the product anew.</summary>
public abstract class Maker(ContentBuild build)
{
    /// <summary>Inputs by kind and name, without their fingerprints.</summary>
    internal HashSet<string> Inputs { get; } = [];

    private protected ContentBuild Build => build;

    /// <summary>Counts something among the inputs, and answers its fingerprint.</summary>
    internal string StateOf(string input)
    {
        Inputs.Add(input);
        return build.Fingerprints.Of(input);
    }

    /// <summary>Reads a file below the content folder.</summary>
    public string ReadText(string file) => System.Text.Encoding.UTF8.GetString(ReadBytes(file));

    /// <summary>Reads a file below the content folder.</summary>
    public byte[] ReadBytes(string file)
    {
        Inputs.Add($"file:{file}");
        return File.ReadAllBytes(build.Sources.PathOf(file));
    }

    /// <summary>The files in a folder below the content folder, and deeper.</summary>
    public IReadOnlyList<string> FilesIn(string folder)
    {
        Inputs.Add($"folder:{folder}");
        return build.Sources.FilesIn(folder);
    }
}
