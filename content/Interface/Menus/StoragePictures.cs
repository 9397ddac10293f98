/*
 * Draws the arrow and the chest on one sheet and files each sprite in the bundle under its own
 * name.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The caravan's box, and the arrow that tells which way things go.</summary>
static class StoragePictures
{
    [Bundle("ui/storage_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Way", 200, 120, 0, Way);
        sheet.Add("Chest", 96, 96, 0, Chest);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>
    /// The arrow spans 10 to 190 by 10 to 110, centred in its picture, so turning it round doesn't
    /// shift it.
    /// </summary>
    static void Way(SKCanvas canvas) => canvas.Inked(Shape("M 10 40 H 116 V 10 L 190 60 L 116 110 V 80 H 10 Z"), Palette.Gold, 6);

    static void Chest(SKCanvas canvas)
    {
        canvas.Inked(Box(8, 42, 88, 86, 5), Palette.Leather, 4);
        // The lid overlaps the body by 4 to leave no gap. Straps and lock follow, since they lie
        // across both.
        canvas.Inked(Shape("M 8 46 Q 8 14 32 14 H 64 Q 88 14 88 46 Z"), Palette.Umber, 4);
        canvas.Stroke(Shape("M 26 18 V 83 M 70 18 V 83"), Palette.Straw, 6);
        canvas.Inked(Box(40, 38, 56, 60, 4), Palette.Gold, 3);
    }
}
