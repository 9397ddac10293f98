using System.Text;
using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The letters of all texts.</summary>
static class Fonts
{
    const string Characters = "characters";
    const string Japanese = "fonts_jp";

    /// <summary>For ordinary text, for headings and commands, and for the names of players.</summary>
    static readonly (string Name, string Weight)[] Faces = [("Main", "Medium"), ("Strong", "ExtraBold"), ("Names", "Bold")];

    /// <summary>What must be drawn lies in a bundle of its own: only a new character, not every new text, draws the fonts anew.</summary>
    [Bundle(Characters)]
    static void Collect(BundleMaker bundle)
    {
        var all = string.Concat(TextCharacters.All(bundle).Select(c => new Rune(c).ToString()));
        bundle.Add("all", new DataFile(Encoding.UTF8.GetBytes(all)));
    }

    [Bundle(Japanese)]
    static void BakeJapanese(BundleMaker bundle)
    {
        var characters = bundle.Get<DataFile>($"{Characters}:all").Text.EnumerateRunes().Select(r => r.Value).ToList();
        foreach (var (name, weight) in Faces) bundle.Add($"{name}Japanese", FontBaker.Bake(InstalledFonts.Find(weight), characters));
    }

    /// <summary>
    /// Screens name these fonts. They hold the Western letters and find the rest in the Japanese ones, so a new kanji leaves
    /// them as they are, and no screen is packed anew.
    /// </summary>
    [Bundle("fonts")]
    static void BakeInternational(BundleMaker bundle)
    {
        foreach (var (name, weight) in Faces)
        {
            var font = FontBaker.Bake(InstalledFonts.Find(weight), TextCharacters.Western);
            font.Fallbacks.Add(bundle.Get<Font>($"{Japanese}:{name}Japanese"));
            bundle.Add(name, font);
        }
    }
}
