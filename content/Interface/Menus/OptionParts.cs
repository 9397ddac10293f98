/*
 * Draws the gauge steps, the horn and the leaf marks of the options on one sheet, then files each
 * sprite in the bundle under its own name.
 */
using Velmor.ContentBuilder;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The steps of the volume gauges, and the marks before the rows of the options.</summary>
static class OptionParts
{
    /// <summary>
    /// Both leaf sprites use this outline, so the chosen one differs by colour and ink line alone.
    /// </summary>
    const string Leaf = "M 5 27 Q 3 5 27 5 Q 29 29 5 27 Z";

    [Bundle("ui/options")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("StepLit", 30, 64, 0, c => c.Inked(Box(4, 6, 26, 58, 8), Palette.Brick, 3));
        // Both steps are centred at height 32 in pictures of equal size, so a step keeps its place
        // when it changes: lit it is 52 high, dark 28.
        sheet.Add("StepDark", 30, 64, 0, c => c.Inked(Box(4, 18, 26, 46, 8), Palette.Linen, 3));
        sheet.Add("Horn", 56, 56, 0, c => c.Inked(Shape("M 10 20 H 22 L 42 7 V 49 L 22 36 H 10 Z"), Palette.Gold, 3));
        sheet.Add("LeafChosen", 32, 32, 0, c => c.Inked(Shape(Leaf), Palette.Leaf, 3));
        sheet.Add("Leaf", 32, 32, 0, c => c.Fill(Shape(Leaf), Palette.ParchmentEdge));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }
}
