/*
 * Draws three square cards, each a hand over a sign for its movement, and packs them into one
 * sheet; they hold no words, so each language gets the same pictures.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The tutorial's cards for the pointer: dragging, tapping and holding.</summary>
static class TouchLessons
{
    const int Size = 160;

    [Bundle("ui/wendrelltutorial_tex.{language}")]
    static void Pack(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("tu-09", Size, Size, 0,
            canvas => Card(canvas, "M 26 46 H 52 M 38 34 L 26 46 L 38 58 M 134 46 H 100 M 122 34 L 134 46 L 122 58"));
        sheet.Add("tu-10", Size, Size, 0, canvas => Card(canvas, "M 76 18 V 28 M 48 28 L 56 36 M 104 28 L 96 36"));
        sheet.Add("tu-11", Size, Size, 0, canvas => Card(canvas, "M 54 66 A 28 28 0 1 1 98 66"));
        bundle.Add("AtlasMB", sheet.Make());
    }

    /// <summary>
    /// Paints from back to front: the hand comes last and covers the sign where they meet. The sign
    /// is an SVG path in the card's own 160 by 160 pixels.
    /// </summary>
    static void Card(SKCanvas canvas, string sign)
    {
        canvas.Inked(Box(3, 3, Size - 3, Size - 3, 18), Palette.Paper);
        canvas.Stroke(Shape(sign), Palette.Brick, 6);
        canvas.Inked(Shape("M 66 50 Q 76 36 86 50 V 84 Q 120 84 118 104 L 112 140 H 70 L 46 106 Q 50 92 66 106 Z"), Palette.Peach);
    }
}
