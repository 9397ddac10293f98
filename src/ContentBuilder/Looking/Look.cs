using Velmor.ContentBuilder.Places;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Looking;

/// <summary>Draws what was asked for into a picture file: a place, the sprites of a bundle, or models side by side.</summary>
static class Look
{
    public static void Draw(string[] words, string sources, string packages, string picture)
    {
        using var glass = new LookingGlass(packages);
        var file = $"maps/{words[0]}.layout";
        var layout = Path.Combine(sources, file);
        var shown = File.Exists(layout) ? Place(glass, words, Layout.Parse(file, File.ReadAllText(layout)))
            : words[0].Contains('/') ? Sprites(glass, words[0])
            : ContactSheet.Draw(glass, words);
        File.WriteAllBytes(picture, Png.Write(shown));
        Console.WriteLine($"Drawn to {picture}");
    }

    static Picture Place(LookingGlass glass, string[] words, Layout layout) =>
        PlaceView.Draw(glass, words[0], layout, words.Length > 1 ? [.. words[1].Split(',').Select(float.Parse)] : [0, 0, 0],
            words.Skip(2));

    static Picture Sprites(LookingGlass glass, string bundle)
    {
        var atlases = glass.Load(bundle).Load(null, typeof(SpriteAtlas)).Cast<SpriteAtlas>();
        var texture = atlases.SelectMany(a => a.Sprites.Values).Select(s => s.Texture).OfType<Picture>().FirstOrDefault();
        return texture ?? throw new ArgumentException($"{bundle} has no sprites");
    }
}
