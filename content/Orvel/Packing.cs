using Velmor.ContentBuilder;

/// <summary>Lays out tables and scripts as the game reads them.</summary>
static class Packing
{
    // Numbers are the same in all languages; the game still looks for them beside the words. Scripts lie with the English ones.
    [Files]
    static void Pack(FileMaker files)
    {
        foreach (string language in (string[])["jp", "us", "fr", "gr", "it", "sp"])
        {
            Copy(files, "Orvel/all", $"orvel/{language}");
            Copy(files, $"Orvel/{language}", $"orvel/{language}");
        }
        Copy(files, "Orvel/scripts", "orvel/us");
    }

    static void Copy(FileMaker files, string from, string to)
    {
        foreach (string file in files.FilesIn(from))
            files.Write($"{to}/{Path.GetFileName(file)}", files.ReadBytes(file));
    }
}
