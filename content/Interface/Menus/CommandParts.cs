/*
 * Draws the parts of the command tab and the taste bars, and puts them into the ui/commandparts
 * bundle. Draw fills one sheet, makes it, and adds the sprites by name; Lit, Offer and Stone paint
 * what several entries have in common. The mixed colours below tie a slot to the tag and link of
 * the same kind.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>Slots, hints and magic stones of the command tab, and the bars of a member's tastes.</summary>
static class CommandParts
{
    static readonly Color32 Single = Mix(Palette.Meadow, Palette.Paper, 0.5f);
    static readonly Color32 Pair = Mix(Palette.Ember, Palette.Paper, 0.45f);
    static readonly Color32 Triple = Mix(Palette.Mist, Palette.Paper, 0.35f);

    [Bundle("ui/commandparts")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        // Each kind gives two sprites, such as Pair and PairLit, of equal size and border, so that
        // one can take the other's place.
        foreach (var (name, color) in new[] { ("Single", Single), ("Pair", Pair), ("Triple", Triple), ("Spell", Palette.Gold) })
        {
            sheet.Add(name, 112, 96, 40, c => c.Raised(Box(7, 7, 105, 89, 26), color));
            sheet.Add($"{name}Lit", 112, 96, 40, c => Lit(c, color));
        }
        sheet.Add("PairTag", 400, 112, 0, c => Offer(c, Pair, "M 24 6 H 394 L 356 56 L 394 106 H 24 Q 6 106 6 88 V 24 Q 6 6 24 6 Z", 6));
        // PairTag mirrored, with each x turned into 400 - x: the notch at 356 moves to 44.
        // HasteTag uses this shape too, in another colour.
        const string TripleTag = "M 376 6 H 6 L 44 56 L 6 106 H 376 Q 394 106 394 88 V 24 Q 394 6 376 6 Z";
        sheet.Add("TripleTag", 400, 112, 0, c => Offer(c, Triple, TripleTag, 6));
        sheet.Add("HasteTag", 400, 112, 0, c => Offer(c, Palette.Frost, TripleTag, 6));
        sheet.Add("PairLink", 184, 128, 0, c => Offer(c, Pair,
            "M 4 28 L 30 3 L 56 28 H 164 Q 180 28 180 44 V 100 L 154 125 L 128 100 H 20 Q 4 100 4 84 Z", 3.5f));
        sheet.Add("TripleLink", 208, 128, 0, c => Offer(c, Triple,
            "M 34 28 H 82 L 104 4 L 126 28 H 174 Q 188 28 188 42 V 62 L 205 100 H 3 L 20 62 V 42 Q 20 28 34 28 Z", 3.5f));
        // Stones are numbered by their place in Runes, from Stone0, so that order decides which
        // name gets which sign.
        foreach (var (index, stone) in ArtifactPictures.Runes.Index()) sheet.Add($"Stone{index}", 96, 96, 0, c => Stone(c, stone));
        // Size, border and box are those of Groove and Filling in Kit, so these bars fit the same
        // groove.
        foreach (var (name, color) in new[] { ("High", Palette.Grass), ("Middle", Palette.Gold), ("Low", Palette.Brick) })
            sheet.Add($"Taste{name}", 48, 32, 15, c => c.Inked(Box(3, 3, 45, 29, 13), color, 3));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    static void Lit(SKCanvas canvas, Color32 color)
    {
        var shape = Box(7, 7, 105, 89, 26);
        // The glow is stroked before the slot, which hides its inner half. The outer 6.5 units end
        // half a unit from the sprite's edge, as the box begins at 7.
        canvas.Stroke(shape, Palette.Marigold, 13);
        canvas.Raised(shape, Mix(color, Palette.Snow, 0.45f));
    }

    /// <summary>What is only offered lies flat, and has no ink around it yet.</summary>
    static void Offer(SKCanvas canvas, Color32 color, string shape, float line)
    {
        canvas.Fill(Shape(shape), Mix(color, Palette.Snow, 0.65f));
        // The line follows the fill, since half its width lies inside the shape and would be
        // covered otherwise.
        canvas.Stroke(Shape(shape), Mix(color, Palette.Bark, 0.3f), line);
    }

    static void Stone(SKCanvas canvas, (Color32 Color, string Sign) stone)
    {
        canvas.Raised(Shape("M 48 4 L 80 27 V 69 L 48 92 L 16 69 V 27 Z"), stone.Color, 5);
        // The sign's path has to be written in the stone's own 96 units, whose middle is at 48,
        // 48.
        canvas.Stroke(Shape(stone.Sign), Palette.Ink, 4);
    }
}
