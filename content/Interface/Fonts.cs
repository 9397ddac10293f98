using System.Text;
using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The letters of all texts.</summary>
static class Fonts
{
    const string Characters = "characters";

    /// <summary>What must be drawn lies in a bundle of its own: only a new character, not every new text, draws the fonts anew.</summary>
    [Bundle(Characters)]
    static void Collect(BundleMaker bundle)
    {
        var all = string.Concat(TextCharacters.All(bundle).Select(c => new Rune(c).ToString()));
        bundle.Add("all", new DataFile(Encoding.UTF8.GetBytes(all)));
    }

    [Bundle("fonts")]
    static void Bake(BundleMaker bundle)
    {
        var characters = bundle.Get<DataFile>($"{Characters}:all").Text.EnumerateRunes().Select(r => r.Value).ToList();
        bundle.Add("Main", FontBaker.Bake(InstalledFonts.Find("Medium"), characters));
        bundle.Add("Strong", FontBaker.Bake(InstalledFonts.Find("ExtraBold"), characters));
    }
}
