namespace Velmor.ContentBuilder;

/// <summary>Passes the files below content/files on as they stand.</summary>
static class PlainFiles
{
    internal const string Folder = "files";

    [Files]
    static void Copy(FileMaker files)
    {
        foreach (var file in files.FilesIn(Folder)) files.Write(file[(Folder.Length + 1)..], files.ReadBytes(file));
    }
}
