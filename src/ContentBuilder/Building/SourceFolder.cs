namespace Velmor.ContentBuilder;

/// <summary>The folder with the sources of all content. Paths in it are written with slashes on every system.</summary>
public sealed class SourceFolder(string path)
{
    public string PathOf(string file) => Path.Combine(path, file);

    /// <summary>The files in a folder and in those below it, in the same order everywhere.</summary>
    public IReadOnlyList<string> FilesIn(string folder)
    {
        var full = Path.Combine(path, folder);
        if (!Directory.Exists(full)) return [];
        return [.. Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(path, f).Replace('\\', '/')).Order(StringComparer.Ordinal)];
    }
}
