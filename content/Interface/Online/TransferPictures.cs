/*
 * Draws the two transfer pictures, which share one caravan and differ in the colour and direction
 * of the arrow, and files each sprite under its own name.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The caravan on its way to another device, and arriving from one.</summary>
static class TransferPictures
{
    [Bundle("ui/transfer_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Sending", 240, 170, 0, c => Caravan(c, Palette.Marigold, "M 200 14 L 234 58 H 214 V 112 H 186 V 58 H 166 Z"));
        // This is the upward arrow mirrored at height 63: its tip moves from 14 to 112.
        sheet.Add("Arriving", 240, 170, 0, c => Caravan(c, Palette.Teal, "M 200 112 L 234 68 H 214 V 14 H 186 V 68 H 166 Z"));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    static void Caravan(SKCanvas canvas, Color32 color, string arrow)
    {
        // The wheels follow the wagon so that they lie over it. All three use the scale 0.85; the
        // arrow is in the picture's own units.
        canvas.Place(0, 16, 0.85f, Indicators.Wagon);
        canvas.Place(18, 112, 0.85f, Indicators.Wheel);
        canvas.Place(96, 112, 0.85f, Indicators.Wheel);
        canvas.Inked(Shape(arrow), color);
    }
}
