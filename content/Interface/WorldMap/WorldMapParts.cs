/*
 * Draws the pictures of the world map that need no words and puts them into one bundle. Draw
 * gathers them on a sheet, beginning with the digits from WorldMapLettering, and hands every
 * finished sprite on under the name it was added with, so a name given here is also the name in
 * the bundle. The round signs share Token, and the two compass pictures share Dial, which paints
 * around the canvas's origin and turns the canvas as it goes.
 */
using System.Numerics;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures of the world map's HUD, balloon and menu.</summary>
static class WorldMapParts
{
    const int Sign = 72;

    /// <summary>
    /// Each name becomes a sprite's name, and each shape is drawn for a square of 72, on a disc of
    /// radius 32 around (36, 36).
    /// </summary>
    internal static readonly (string Name, Color32 Color, string Shape)[] Elements =
    [
        ("Fire", Palette.Ember, "M 38 13 Q 36 26 46 32 Q 56 46 44 56 Q 36 61 27 55 Q 16 45 26 31 Q 28 37 31 37 Q 28 22 38 13 Z"),
        ("Water", Palette.Water, "M 36 13 Q 50 32 51 43 A 15 15 0 0 1 21 43 Q 22 32 36 13 Z"),
        ("Wind", Palette.Leaf, "M 16 52 Q 14 18 56 17 Q 58 56 24 53 Q 32 40 43 30 Q 26 38 16 52 Z"),
        ("Earth", Palette.Earth, "M 14 51 L 29 20 L 39 36 L 45 29 L 58 51 Z"),
        ("Mist", Palette.Mist, "M 24 49 A 9 9 0 0 1 23 31 A 13 13 0 0 1 47 29 A 10 10 0 0 1 48 49 Z"),
    ];

    [Bundle("ui/worldmapui_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        WorldMapLettering.AddDigits(sheet);
        sheet.Add("Corner", 300, 300, 0, Corner);
        sheet.Add("Compass", 380, 760, 0, Compass);
        // Both tails lie within the left 120 and the lower 100 of the picture, which are the first
        // two numbers of the vector; keep that in mind when moving a tail.
        sheet.Add("BalloonDown", 200, 168, new Vector4(120, 100, 60, 60), c => Balloon(c, "M 56 120 L 104 130 L 46 160 Z"));
        sheet.Add("BalloonSide", 200, 168, new Vector4(120, 100, 60, 60), c => Balloon(c, "M 44 74 L 50 116 L 6 112 Z"));
        sheet.Add("Spot", 160, 160, 0, c => c.Fill(Box(4, 4, 156, 156, 76), Palette.Linen, 0.7f));
        foreach (var (name, color, shape) in Elements) sheet.Add(name, Sign, Sign, 0, c => Token(c, color, shape));
        // The flap and the letter's body lie 5 apart, and the disc's colour showing between them
        // draws the fold.
        sheet.Add("Invitation", Sign, Sign, 0, c => Token(c, Palette.Brick, "M 17 24 H 55 L 36 39 Z M 17 29 L 36 44 L 55 29 V 50 H 17 Z"));
        sheet.Add("Shut", Sign, Sign, 0, c => Token(c, Palette.Leather,
            "M 21 27 L 27 21 L 36 30 L 45 21 L 51 27 L 42 36 L 51 45 L 45 51 L 36 42 L 27 51 L 21 45 L 30 36 Z"));
        sheet.Add("Crystal", Sign, Sign, 0, Crystal);
        sheet.Add("Wheel", Sign, Sign, 0, Wheel);
        sheet.Add("Chart", Sign, Sign, 0, Chart);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    static SKPath Disc(float x, float y, float radius) => Box(x - radius, y - radius, x + radius, y + radius, radius);

    /// <summary>A round of parchment with the marks of a compass along its rim.</summary>
    static void Dial(SKCanvas canvas, float radius, int marks)
    {
        canvas.Shadow(Disc(0, 0, radius), 7);
        canvas.Inked(Disc(0, 0, radius), Palette.Leather, 5);
        canvas.Inked(Disc(0, 0, radius - 24), Palette.Parchment, 3);
        canvas.Stroke(Disc(0, 0, radius - 36), Palette.ParchmentEdge, 3);
        for (var mark = 0; mark < marks; mark++)
        {
            // The dot sits in the middle of the 24 wide leather rim: with a radius of 276 it is at
            // 264, between 252 and 276. Large and small dots take turns, which closes evenly only
            // if marks is even.
            canvas.Fill(Disc(radius - 12, 0, mark % 2 == 0 ? 5 : 3), Palette.Gold);
            // The turns add up to 360 degrees, so the canvas is upright again after the loop;
            // Compass counts on that for its needles.
            canvas.RotateDegrees(360f / marks);
        }
    }

    /// <summary>
    /// The centre is the picture's upper left corner, so just a quarter of the dial shows, with 16
    /// of the 64 steps between marks.
    /// </summary>
    static void Corner(SKCanvas canvas) => Dial(canvas, 276, 64);

    static void Compass(SKCanvas canvas)
    {
        canvas.Translate(0, 376);
        Dial(canvas, 356, 80);
        canvas.Stroke(Disc(0, 0, 200), Palette.ParchmentEdge, 14);
        // The short needles come first, on the diagonals. Their four quarter turns end where they
        // began, so another 45 degrees brings the long ones onto the main directions, where they
        // cover the roots of the short.
        canvas.RotateDegrees(45);
        Needles(210, Palette.Teal);
        canvas.RotateDegrees(45);
        Needles(300, Palette.Brick);
        canvas.Inked(Disc(0, 0, 34), Palette.Gold);

        void Needles(int length, Color32 color)
        {
            for (var side = 0; side < 4; side++)
            {
                // A needle is two triangles that meet along its axis, one pale and one coloured,
                // so that it looks folded.
                canvas.Inked(Shape($"M 0 0 L 46 -46 L {length} 0 Z"), Palette.Paper);
                canvas.Inked(Shape($"M 0 0 L 46 46 L {length} 0 Z"), color);
                canvas.RotateDegrees(90);
            }
        }
    }

    static void Balloon(SKCanvas canvas, string tail)
    {
        // Body and tail become one shape before inking; drawn apart, they would have an outline
        // running across the joint. The tail has to reach into the body for this.
        var whole = Box(30, 24, 172, 142, 30).Op(Shape(tail), SKPathOp.Union);
        canvas.Shadow(whole, 4);
        canvas.Inked(whole, Palette.Paper);
    }

    static void Token(SKCanvas canvas, Color32 color, string shape)
    {
        canvas.Inked(Disc(36, 36, 32), color);
        canvas.Fill(Shape(shape), Palette.Paper);
    }

    static void Crystal(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 36 4 L 56 28 L 36 68 L 16 28 Z"), Palette.Crystal);
        canvas.Stroke(Shape("M 17 28 L 36 35 L 55 28 M 36 6 V 66"), Palette.Teal, 2.5f);
    }

    static void Wheel(SKCanvas canvas)
    {
        canvas.Stroke(Shape("M 36 10 V 62 M 10 36 H 62 M 18 18 L 54 54 M 54 18 L 18 54"), Palette.Bark, 4);
        // The same circle is stroked twice: 5 of leather over 11 of ink leaves a dark edge of 3 on
        // either side. The spokes come before it, so the rim covers their ends.
        canvas.Stroke(Disc(36, 36, 27), Palette.Ink, 11);
        canvas.Stroke(Disc(36, 36, 27), Palette.Leather, 5);
        canvas.Inked(Disc(36, 36, 7), Palette.Gold, 3);
    }

    static void Chart(SKCanvas canvas)
    {
        canvas.Inked(Shape("M 6 16 L 26 10 L 46 16 L 66 10 V 56 L 46 62 L 26 56 L 6 62 Z"), Palette.Meadow);
        canvas.Stroke(Shape("M 26 11 V 55 M 46 17 V 61"), Palette.Fern, 2.5f);
        // T mirrors the last control point, (26, 26), about (36, 38) to (46, 50), so the route
        // swings on without a kink.
        canvas.Stroke(Shape("M 15 48 Q 26 26 36 38 T 56 26"), Palette.Brick, 4);
    }
}
