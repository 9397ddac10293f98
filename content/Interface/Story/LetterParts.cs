/*
 * Draws the letter menu's status signs, parcels and list slips, and adds each to the bundle as a
 * sprite of its own. The signs are layered from back to front with fixed coordinates. Unread,
 * Replied and Sent all start from Sealed, which takes the colour of the wax.
 */
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The signs of the letter menu: how far a letter is dealt with, and its parcel.</summary>
static class LetterParts
{
    /// <summary>
    /// The drawings don't scale with this: their coordinates are written for 96 by 96.
    /// </summary>
    const int Size = 96;

    [Bundle("ui/letter_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var (name, draw) in new (string, Action<SKCanvas>)[]
        {
            ("Unread", c => Sealed(c, Palette.Brick)), ("Read", Opened), ("Replied", Replied), ("Sent", Sent),
            ("Parcel", Parcel), ("ParcelEmpty", EmptyParcel),
        })
            sheet.Add(name, Size, Size, 0, draw);
        sheet.Add("SlipEven", 64, 64, 20, c => Slip(c, Palette.Paper));
        sheet.Add("SlipOdd", 64, 64, 20, c => Slip(c, Palette.Cream));
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    static void Slip(SKCanvas canvas, Color32 color)
    {
        canvas.Fill(Box(3, 2, 61, 62, 15), color);
        canvas.Stroke(Box(3, 2, 61, 62, 15), Palette.ParchmentEdge, 2.5f);
    }

    static void Sealed(SKCanvas canvas, Color32 wax)
    {
        canvas.Inked(Box(8, 22, 88, 78, 7), Palette.Snow);
        canvas.Stroke(Shape("M 10 26 L 48 55 L 86 26"), Palette.Ink, Outline);
        // The wax goes on last to cover the tip of the flap at (48, 55).
        canvas.Inked(Shape(Sights.Disc(48, 54, 11)), wax, 3);
    }

    /// <summary>
    /// The back with its raised flap comes first, then the sheet, then the front pocket. The
    /// pocket's notch ends at y 68 and the sheet at 70, so the sheet's lower edge stays hidden.
    /// </summary>
    static void Opened(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 10 42 L 48 10 L 86 42 V 86 H 10 Z"), Palette.ParchmentEdge);
        canvas.Inked(Box(22, 26, 74, 70, 3), Palette.Snow, 3);
        canvas.Inked(Shape("M 10 42 L 48 68 L 86 42 V 86 H 10 Z"), Palette.Linen);
    }

    static void Replied(SKCanvas canvas)
    {
        Sealed(canvas, Palette.Teal);
        canvas.Inked(Shape("M 58 62 Q 58 22 92 6 Q 94 44 58 62 Z"), Palette.Brook, 3);
    }

    static void Sent(SKCanvas canvas)
    {
        Sealed(canvas, Palette.Teal);
        var tick = Shape("M 52 72 L 66 86 L 89 56");
        // The same path twice: green 8 wide over ink 14 wide leaves a rim of 3 on each side.
        canvas.Stroke(tick, Palette.Ink, 14);
        canvas.Stroke(tick, Palette.Grass, 8);
    }

    static void Parcel(SKCanvas canvas)
    {
        canvas.Inked(Box(14, 40, 82, 88, 6), Palette.Marigold);
        canvas.Inked(Box(9, 30, 87, 48, 6), Palette.Straw);
        canvas.Inked(Box(41, 30, 55, 88, 2), Palette.Brick, 3);
        // The bow starts, crosses and ends at (48, 30), where the ribbon meets the lid.
        canvas.Inked(Shape("M 48 30 Q 20 30 24 12 Q 40 4 48 30 Q 56 4 72 12 Q 76 30 48 30 Z"), Palette.Brick, 3);
    }

    static void EmptyParcel(SKCanvas canvas)
    {
        // The dark opening is drawn first; the two flaps share its corners, so they seem to hinge
        // on its sides.
        canvas.Inked(Shape("M 18 48 L 28 34 H 68 L 78 48 Z"), Palette.Earth, 3);
        canvas.Inked(Box(18, 48, 78, 88, 4), Palette.Linen, 3);
        canvas.Inked(Shape("M 18 48 L 4 36 L 16 24 L 28 34 Z M 78 48 L 92 36 L 80 24 L 68 34 Z"), Palette.Linen, 3);
    }
}
