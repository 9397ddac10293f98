/*
 * Draws the two names as pen strokes given in SVG path notation. Write turns the middle lines of
 * the strokes into the area that a flat, slanted nib would cover, and the result is filled or
 * outlined like any other path. GameName builds up shadow, outline, gold and ornaments in layers;
 * MakerName sets the lantern sign beside plain ink letters. Both move the canvas and leave it
 * moved, so each expects a canvas of its own.
 */
using SkiaSharp;
using Velmor.Content.Interface;
using Velmor.ContentBuilder.Shapes;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Title;

/// <summary>The names of the game and of its maker, written with a broad nib.</summary>
static class Lettering
{
    const float NibDegrees = -28;
    /// <summary>
    /// Thickness of the nib against its width: a pen of 50 is 21 thick, which makes the thick and
    /// thin of the letters.
    /// </summary>
    const float NibFlatness = 0.42f;

    /// <summary>
    /// Each M lifts the pen and begins a new stroke. The pieces after the first start with a space,
    /// or the numbers would run together where they are joined.
    /// </summary>
    const string Game =
        "M 48 92 C 70 44 116 50 134 104 C 156 172 184 256 208 330 C 236 240 262 140 304 78 Q 330 42 366 54"
        + " M 348 246 C 400 244 446 220 440 188 C 434 152 382 150 356 186 C 324 232 340 306 398 306 Q 430 306 456 282"
        + " M 486 74 Q 508 62 524 48 C 516 130 511 210 513 272 Q 515 316 552 296"
        + " M 578 178 Q 606 148 608 188 L 607 306 M 608 212 C 632 150 686 148 686 206 L 685 306"
        + " M 686 212 C 710 150 764 148 764 206 L 763 276 Q 765 316 796 296"
        + " M 890 160 C 800 160 800 306 884 306 C 974 306 974 160 890 160"
        + " M 986 178 Q 1014 148 1016 188 L 1015 306 M 1016 220 C 1036 162 1074 148 1104 176";

    const string Maker =
        "M 44 112 Q 60 82 100 85 L 200 85 L 62 300 L 170 300 Q 205 302 220 276"
        + " M 244 172 Q 270 152 281 186 L 320 305 Q 366 232 378 164"
        + " M 428 246 C 480 244 526 220 520 188 C 514 152 462 150 436 186 C 404 232 420 306 478 306 Q 510 306 536 282"
        + " M 566 74 Q 588 62 604 48 L 595 306 M 690 164 Q 654 216 600 234 C 654 232 660 324 714 296";

    /// <summary>Golden letters over a road that a sprig grows from, with a shard of the comet in the "o".</summary>
    public static void GameName(SKCanvas canvas)
    {
        canvas.Translate(24, 8);
        var letters = Write(Game, 50);
        var road = Shape("M 270 352 C 480 318 640 392 860 362 Q 1000 342 1100 330 Q 1000 362 866 380 C 640 408 480 336 270 352 Z");
        // Road before letters, so that the letters lie on top.
        foreach (var shape in new[] { road, letters })
        {
            // The wider, fainter stroke, 10 lower, is the shadow. The move must be taken back in
            // full, or all that follows would slip down.
            canvas.Translate(0, 10);
            canvas.Stroke(shape, Palette.Ink, 22, 0.5f, 9);
            canvas.Translate(0, -10);
            canvas.Stroke(shape, Palette.Ink, 16);
        }
        // Gold comes after both outlines; in one loop the letters' ink would cover gold of the
        // road.
        foreach (var shape in new[] { road, letters }) Gild(canvas, shape);
        foreach (var (x, y, degrees) in new[] { (1040f, 338f, -52f), (1052f, 340f, 26f), (1094f, 330f, -16f) }) Leaf(canvas, x, y, degrees);
        // The middle of the "o" in Game, whose stroke spans 160 to 306 in height. If that letter
        // moves, these numbers must follow.
        canvas.Halo(887, 233, 62, Palette.Crystal, 0.9f);
        canvas.Fill(Washes.Star(887, 233, 36), Palette.Snow);
    }

    public static void MakerName(SKCanvas canvas)
    {
        // Keeps the sign's scale away from the letters. At 1.5 the sign is 240 wide, so the
        // letters start at 250.
        canvas.Save();
        canvas.Translate(0, 30);
        canvas.Scale(1.5f);
        Lantern(canvas);
        canvas.Restore();
        canvas.Translate(250, 20);
        canvas.Scale(0.85f);
        canvas.Fill(Write(Maker, 44), Palette.Ink);
    }

    /// <summary>The maker's sign, 160 by 190.</summary>
    static void Lantern(SKCanvas canvas)
    {
        canvas.Halo(80, 112, 78, Palette.Gold, 0.9f);
        // Drawn before the roof, which covers the handle's lower end.
        canvas.Stroke(Box(62, 8, 98, 46, 18), Palette.Ink, 7);
        canvas.Inked(Shape("M 50 66 H 110 Q 136 112 108 158 H 52 Q 24 112 50 66 Z"), Palette.Glow, 6);
        canvas.Fill(Shape("M 82 82 C 86 104 102 110 100 128 C 98 152 62 152 60 128 C 59 112 76 104 82 82 Z"), Palette.Ember);
        canvas.Fill(Shape("M 81 114 C 84 124 90 126 89 134 C 88 146 72 146 71 134 C 71 126 78 124 81 114 Z"), Palette.Spark);
        canvas.Inked(Shape("M 38 68 Q 50 40 80 38 Q 110 40 122 68 Z"), Palette.Brick, 6);
        canvas.Inked(Box(44, 156, 116, 176, 8), Palette.Brick, 6);
    }

    /// <summary>The area that the nib covers on its way: a round pen, in a space where the nib is round.</summary>
    static SKPath Write(string strokes, float width)
    {
        // Squeezes first, then turns. The way goes through the inverse, is stroked there with a
        // round pen, and the outline comes back through the nib, which flattens the pen but
        // returns the way to its place. The flatness must not be 0, as there would be no inverse.
        var nib = SKMatrix.CreateScale(1, NibFlatness).PostConcat(SKMatrix.CreateRotationDegrees(NibDegrees));
        var way = Shape(strokes);
        way.Transform(nib.Invert());
        using var pen = Drawing.Line(Palette.Ink, width);
        // The 4 asks for finer curves.
        var covered = pen.GetFillPath(way, 4);
        covered.Transform(nib);
        return covered;
    }

    static void Gild(SKCanvas canvas, SKPath shape) => canvas.Within(shape, () =>
    {
        canvas.Fill(shape, Mix(Palette.Marigold, Palette.Brick, 0.55f));
        // The bright wash lies 2 to the left and 6 higher than the dark fill, which leaves a dark
        // rim at the lower and right edges. The clip holds the wash inside the shape.
        canvas.Translate(-2, -6);
        canvas.Wash(shape, new(0, 70), new(0, 340), Palette.Snow.Ink(), Palette.Glow.Ink(), Palette.Gold.Ink(), Palette.Marigold.Ink());
    });

    static void Leaf(SKCanvas canvas, float x, float y, float degrees)
    {
        canvas.Save();
        // The leaf grows from its own origin, so it turns about its stem; negative degrees lift
        // the tip.
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        canvas.Inked(Shape("M 0 0 Q 24 -22 58 0 Q 24 22 0 0 Z"), Palette.Grass, 6);
        canvas.Stroke(Shape("M 6 0 H 34"), Palette.Pine, 3);
        canvas.Restore();
    }
}
