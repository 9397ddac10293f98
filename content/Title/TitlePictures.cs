/*
 * Makes the pictures for two bundles. Title adds the valley as a picture of its own and gathers
 * the smaller ones on a sprite sheet; Logo has only a sheet. AddAll makes the sheet and puts each
 * sprite into the bundle under its sheet name, so it must come after the last Add.
 */
using SkiaSharp;
using Velmor.Content.Interface;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Title;

/// <summary>The pictures of logo and title. None has words that a language changes.</summary>
static class TitlePictures
{
    [Bundle("ui/titleui_common_tex")]
    static void Title(BundleMaker bundle)
    {
        bundle.Add("Valley", Drawing.Picture(Valley.Width, Valley.Height, Valley.Paint));
        var sheet = new SpriteSheet();
        // At 0.85 the picture holds about 1200 by 447 units of GameName's drawing, enough for the
        // leaves at its right end.
        sheet.Add("Name", 1020, 380, 0, canvas =>
        {
            canvas.Scale(0.85f);
            Lettering.GameName(canvas);
        });
        sheet.Add("Cloud", 600, 120, 0, Valley.Cloud);
        // A radius of 63 around 64 keeps the glow just inside the picture's edge.
        sheet.Add("Glow", 128, 128, 0, canvas => canvas.Halo(64, 64, 63, Palette.Snow, 1));
        sheet.Add("Star", 48, 48, 0, canvas => canvas.Fill(Washes.Star(24, 24, 23), Palette.Snow));
        sheet.Add("Dark", 8, 256, 0, Dark);
        sheet.Add("Mote", 48, 48, 0, Mote);
        sheet.Add("West", 220, 220, 0, canvas => Compass(canvas, -90));
        sheet.Add("East", 220, 220, 0, canvas => Compass(canvas, 90));
        AddAll(bundle, sheet);
    }

    [Bundle("scenes/logo")]
    static void Logo(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Zvek", 900, 340, 0, Lettering.MakerName);
        sheet.Add("Caution", 320, 290, 0, Caution);
        AddAll(bundle, sheet);
    }

    static void AddAll(BundleMaker bundle, SpriteSheet sheet)
    {
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>The night that creeps up from the lower edge.</summary>
    static void Dark(SKCanvas canvas) =>
        canvas.Wash(Box(0, 0, 8, 256, 0), new(0, 0), new(0, 256), Valley.Night.Ink(0), Valley.Night.Ink(0.14f), Valley.Night.Ink(0.7f));

    static void Mote(SKCanvas canvas)
    {
        canvas.Halo(24, 24, 23, Palette.Snow, 0.8f);
        // A box 10 wide with corners of 5 is a circle.
        canvas.Fill(Box(19, 19, 29, 29, 5), Palette.Snow);
    }

    static void Compass(SKCanvas canvas, float degrees)
    {
        // Corners of half the width make the boxes round: 204 wide, 102 at the corners.
        canvas.Inked(Box(8, 8, 212, 212, 102), Palette.Gold, 5);
        canvas.Inked(Box(24, 24, 196, 196, 86), Palette.Paper, 3);
        canvas.Fill(Washes.Star(110, 110, 80), Palette.ParchmentEdge);
        // Only what follows is turned, about the middle, so rim and star stay put. The brick half
        // points up before the turn: 90 sends it right, -90 left.
        canvas.RotateDegrees(degrees, 110, 110);
        canvas.Inked(Shape("M 110 36 L 128 110 H 92 Z"), Palette.Brick);
        canvas.Inked(Shape("M 110 184 L 128 110 H 92 Z"), Palette.Snow);
        canvas.Inked(Box(101, 101, 119, 119, 9), Palette.Gold);
    }

    static void Caution(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 140 28 Q 160 -4 180 28 L 304 244 Q 320 278 284 278 H 36 Q 0 278 16 244 Z"), Palette.Marigold, 10);
        // The second stroke is just 1 long; at a width of 28 it becomes the dot of the exclamation
        // mark.
        canvas.Stroke(Shape("M 160 96 V 180 M 160 230 V 231"), Palette.Ink, 28);
    }
}
