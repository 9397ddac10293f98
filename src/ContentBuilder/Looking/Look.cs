/*
 * Chooses by the first word which kind of view draws, then writes the result as a PNG. Templates
 * go through Screen, which opens a LookingGlass for each language; all other kinds share one. Only
 * templates can make the answer false; other failures surface as exceptions.
 */
using Velmor.ContentBuilder.Places;
using Velmor.Engine;
using Velmor.Game.Save;

namespace Velmor.ContentBuilder.Looking;

/// <summary>Draws what was asked for into a picture file: a template, a place, the sprites of a bundle, effects or models.</summary>
static class Look
{
    /// <summary>False when a template showed errors.</summary>
    public static bool Draw(string[] words, string sources, string packages, string picture)
    {
        // The sources only tell what kind of thing is meant; the drawing itself uses the packages.
        // "c100:run" has the same form but goes on to the models, as long as no such template file
        // exists.
        if (words[0].Split(':') is [var bundle, var name] && File.Exists(Path.Combine(sources, bundle, $"{name}.template")))
            return Screen(words, packages, picture);
        using var glass = new LookingGlass(packages);
        var file = $"maps/{words[0]}.layout";
        var layout = Path.Combine(sources, file);
        // The order matters: ContactSheet takes whatever the earlier tests refuse, so a misspelt
        // name ends there with the exception for a missing bundle.
        var shown = File.Exists(layout) ? Place(glass, words, Layout.Parse(file, File.ReadAllText(layout)))
            : words[0].Contains('/') ? Sprites(glass, words[0])
            : EffectStrips.Knows(glass, words[0]) ? EffectStrips.Draw(glass, words)
            : ContactSheet.Draw(glass, words);
        Write(shown, picture);
        return true;
    }

    /// <summary>Several languages give a picture each.</summary>
    static bool Screen(string[] words, string packages, string picture)
    {
        // "all" outweighs languages that are named one by one; with neither, "us" is drawn.
        var languages = words.Contains("all") ? TextTable.Languages : [.. words.Intersect(TextTable.Languages).DefaultIfEmpty("us")];
        var isSound = true;
        foreach (var language in languages)
        {
            // ScreenView.Draw adds its own input, interface and texts to the world, so each
            // language needs a fresh one.
            using var glass = new LookingGlass(packages);
            string[] others = [.. words.Except([.. languages, "all"])];
            // An error in one language makes the whole answer false, but the remaining languages
            // are still drawn.
            var shown = ScreenView.Draw(glass, others, Enum.Parse<LanguageType>(language, ignoreCase: true), _ => isSound = false);
            // With several languages "menu.png" becomes "menu.us.png" and so on, so that they
            // don't overwrite each other.
            Write(shown, languages.Count == 1 ? picture : Path.ChangeExtension(picture, $"{language}.png"));
        }
        return isSound;
    }

    static void Write(Picture shown, string file)
    {
        File.WriteAllBytes(file, Png.Write(shown));
        Console.WriteLine($"Drawn to {file}");
    }

    /// <summary>
    /// The second word is the spot, "x,z,heading" with an optional distance; people can only follow
    /// after it.
    /// </summary>
    static Picture Place(LookingGlass glass, string[] words, Layout layout) =>
        PlaceView.Draw(glass, words[0], layout, words.Length > 1 ? [.. words[1].Split(',').Select(float.Parse)] : [0, 0, 0],
            words.Skip(2));

    static Picture Sprites(LookingGlass glass, string bundle)
    {
        // Shows the whole texture behind the first sprite that has a Picture, not the sprite's own
        // area.
        var atlases = glass.Load(bundle).Load(null, typeof(SpriteAtlas)).Cast<SpriteAtlas>();
        var texture = atlases.SelectMany(a => a.Sprites.Values).Select(s => s.Texture).OfType<Picture>().FirstOrDefault();
        return texture ?? throw new ArgumentException($"{bundle} has no sprites");
    }
}
