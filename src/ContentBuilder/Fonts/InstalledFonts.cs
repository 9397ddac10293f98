using SkiaSharp;

namespace Velmor.ContentBuilder;

/// <summary>Finds fonts on this machine. They are installed, not kept among the sources.</summary>
static class InstalledFonts
{
    /// <summary>Files of the family that the texts were made for, by weight.</summary>
    const string Wanted = "Mplus1-{0}.otf";

    static readonly string[] Folders =
    [
        "/usr/share/fonts",
        "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        "/System/Library/Fonts",
        "/Library/Fonts",
    ];

    /// <summary>The wanted family in a weight ("Medium", "ExtraBold"), or any font that knows Japanese.</summary>
    internal static SKTypeface Find(string weight)
    {
        var files = Folders.Where(f => f.Length > 0 && Directory.Exists(f))
            .SelectMany(f => Directory.EnumerateFiles(f, "*.?t?", SearchOption.AllDirectories)).Order(StringComparer.Ordinal).ToList();
        var wanted = files.Find(f => Path.GetFileName(f) == string.Format(Wanted, weight));
        foreach (var file in wanted is null ? files : files.Prepend(wanted))
            if (SKTypeface.FromFile(file) is { } typeface && typeface.GetGlyph('あ') != 0) return typeface;
        throw new InvalidOperationException("No installed font has Japanese letters; on Debian, fonts-mplus is one");
    }
}
