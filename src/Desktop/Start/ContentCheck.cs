using System.Security.Cryptography;

namespace Velmor.Desktop.Start;

/// <summary>Finds out at the start, and not in the middle of a journey, that a copy of the game has suffered on its way.</summary>
public static class ContentCheck
{
    /// <summary>Publishing writes it: a SHA-256 and a path on each line. Content that was just built has none.</summary>
    const string ListName = "checksums.txt";

    /// <exception cref="StartFailure">A file is missing or has changed.</exception>
    public static void Run(string folder)
    {
        var list = Path.Combine(folder, ListName);
        if (!Directory.Exists(folder)) throw StartFailure.OfContent(folder, null);
        if (!File.Exists(list)) return;
        if (File.ReadLines(list).AsParallel().FirstOrDefault(line => !Holds(folder, line)) is { } broken)
            throw StartFailure.OfContent(folder, new InvalidDataException($"This line of {ListName} doesn't hold: {broken}"));
    }

    static bool Holds(string folder, string line)
    {
        if (line.Split(' ', 2) is not [var hash, var name]) return false;
        var path = Path.Combine(folder, name.Replace('\\', '/'));
        if (!File.Exists(path)) return false;
        using var file = File.OpenRead(path);
        return Convert.ToHexString(SHA256.HashData(file)) == hash;
    }
}
