using System.Globalization;
using Velmor.ContentBuilder.Places;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Looking;

/// <summary>Draws what was asked for into a picture file: a place when the first word is a layout's name, else models.</summary>
static class Look
{
    public static void Draw(string[] words, string sources, string packages, string picture)
    {
        using var glass = new LookingGlass(packages);
        var file = $"maps/{words[0]}.layout";
        var path = Path.Combine(sources, file);
        var shown = !File.Exists(path) ? ContactSheet.Draw(glass, words) : PlaceView.Draw(glass, words[0], Layout.Parse(file, File.ReadAllText(path)),
            [.. words[1].Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture))], words.Skip(2));
        File.WriteAllBytes(picture, Png.Write(shown));
        Console.WriteLine($"Drawn to {picture}");
    }
}
