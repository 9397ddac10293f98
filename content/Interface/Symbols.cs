/*
 * Draws small icons, tabs, panels and a ribbon into one sheet, stored both as a whole atlas and as
 * single sprites. Draw pairs each name with a drawing method, and these build outlines with Curve,
 * Stroke, Spikes or Pen.Corners. Shape fills an outline and, unless told otherwise, has Rim ink
 * its edge; Box and Round wrap it for plain forms. Later calls cover earlier ones, so the order
 * inside each method matters. Sword and Magic leave the canvas transformed, which relies on each
 * sprite starting from a fresh one.
 */
using System.Numerics;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>Small signs that many screens share: hearts, elements, kinds of belongings, pointers, tabs and balloons.</summary>
static class Symbols
{
    /// <summary>
    /// The icons are written for this size, with their centre at (32, 32); changing it would not
    /// scale them.
    /// </summary>
    const int Size = 64;

    [Bundle("ui/symbols")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var (name, draw) in new (string, Action<SKCanvas>)[]
        {
            ("Heart", c => Heart(c, Palette.Brick, 1)), ("HeartHalf", c => Heart(c, Palette.Brick, 0.5f)),
                ("HeartEmpty", c => Heart(c, Palette.Brick, 0)),
            ("HeartPoisoned", c => Heart(c, Palette.Plum, 1)), ("HeartPoisonedHalf", c => Heart(c, Palette.Plum, 0.5f)),
            ("Fire", Fire), ("Water", Water), ("Wind", Wind), ("Earth", Earth), ("Mist", Mist),
            ("Sword", Sword), ("Shield", Shield), ("Magic", Magic), ("Food", Food), ("Bag", Bag), ("Letter", Letter), ("Map", Map),
                ("Quill", Quill),
            ("Coin", Coin), ("Star", Star), ("Lock", Lock), ("Lantern", Lantern), ("Gear", Gear), ("Friends", Friends),
                ("Cursor", Cursor), ("Arrow", Arrow),
        })
            sheet.Add(name, Size, Size, 0, draw);
        sheet.Add("Tab", 96, 56, new Vector4(26, 8, 26, 26), c => Tab(c, Palette.ParchmentEdge));
        sheet.Add("TabChosen", 96, 56, new Vector4(26, 8, 26, 26), c => Tab(c, Palette.Paper));
        sheet.Add("Balloon", 96, 96, 34, c => Panel(c, 96, 26, Palette.Paper, Palette.Ink, 4));
        sheet.Add("Narration", 96, 96, 34, c => Panel(c, 96, 10, Palette.Ink, Palette.ParchmentEdge, 3));
        sheet.Add("PlaceName", 192, 64, new Vector4(48, 12, 48, 12), Ribbon);
        var atlas = sheet.Make();
        // Stored twice on purpose of lookup: the atlas under one name, and each sprite under its
        // own.
        bundle.Add("Symbols", atlas);
        foreach (var (name, sprite) in atlas.Sprites) bundle.Add(name, sprite);
    }

    /// <summary>
    /// Full is the share of the heart that is coloured, from the left: 0 for empty, 0.5 for half, 1
    /// for whole.
    /// </summary>
    static void Heart(SKCanvas canvas, Color32 color, float full)
    {
        using var heart = new SKPath();
        heart.MoveTo(32, 57);
        heart.CubicTo(4, 36, 2, 22, 8, 14);
        heart.CubicTo(15, 5, 27, 7, 32, 18);
        heart.CubicTo(37, 7, 49, 5, 56, 14);
        heart.CubicTo(62, 22, 60, 36, 32, 57);
        Shape(canvas, heart, Palette.ParchmentEdge, rim: false);
        canvas.Save();
        // At 0.5 the clip ends at x 32, the middle of the heart; at 0 it is empty, so neither
        // colour nor highlight is drawn.
        canvas.ClipRect(new SKRect(0, 0, Size * full, Size));
        Shape(canvas, heart, color, rim: false);
        using var light = Drawing.Fill(new(255, 255, 255), 0.55f);
        canvas.DrawOval(19, 20, 6, 5, light);
        canvas.Restore();
        // The rim must wait for Restore, or the clip would cut it off on a half or empty heart.
        Rim(canvas, heart);
    }

    static void Fire(SKCanvas canvas)
    {
        Shape(canvas, Curve((32, 4), (54, 30, 50, 58, 32, 59), (12, 58, 10, 36, 22, 26), (24, 32, 26, 34, 28, 32),
            (26, 20, 28, 12, 32, 4)), Palette.Ember);
        Shape(canvas, Curve((33, 34), (44, 46, 40, 55, 32, 55), (23, 55, 22, 46, 33, 34)), Palette.Spark, rim: false);
    }

    static void Water(SKCanvas canvas)
    {
        Shape(canvas, Curve((32, 4), (46, 24, 54, 32, 54, 41), (54, 53, 44, 60, 32, 60), (20, 60, 10, 53, 10, 41),
            (10, 32, 18, 24, 32, 4)), Palette.Water);
        using var light = Drawing.Line(Palette.Snow, 4, 0.8f);
        // Angles run clockwise from the right, so this goes from just past the bottom, at 110
        // degrees, to the left side at 180.
        canvas.DrawArc(new SKRect(18, 28, 44, 52), 110, 70, false, light);
    }

    static void Wind(SKCanvas canvas)
    {
        // The ink pass finishes before the coloured one starts, so no ink crosses the colour where
        // the gusts come close. Widths 11 and 5 leave a rim of 3.
        foreach (var (width, color) in ((float, Color32)[])[(11, Palette.Ink), (5, Palette.Meadow)])
        {
            using var line = Drawing.Line(color, width);
            canvas.DrawPath(Stroke((8, 24), (30, 24, 44, 26, 44, 16), (44, 8, 32, 8, 32, 16)), line);
            canvas.DrawPath(Stroke((8, 36), (40, 36, 56, 38, 56, 47), (56, 56, 43, 56, 43, 48)), line);
            canvas.DrawPath(Stroke((12, 48), (20, 48, 28, 48, 29, 52)), line);
        }
    }

    static void Earth(SKCanvas canvas)
    {
        Shape(canvas, Curve((6, 54), (10, 30, 18, 22, 25, 22), (32, 22, 34, 34, 38, 32), (46, 27, 56, 40, 58, 54),
            (40, 58, 20, 58, 6, 54)), Palette.Earth);
        // The cap starts and peaks with the hill, at (25, 22), and has no rim, so that it reads as
        // part of it.
        Shape(canvas, Curve((15, 33), (18, 25, 22, 22, 25, 22), (30, 22, 32, 28, 34, 32), (28, 36, 20, 36, 15, 33)), Palette.Moss,
            rim: false);
    }

    static void Mist(SKCanvas canvas) =>
        Shape(canvas, Curve((14, 48), (2, 46, 4, 30, 16, 31), (16, 16, 38, 14, 41, 27), (58, 24, 62, 46, 48, 48),
            (38, 50, 26, 50, 14, 48)), Palette.Mist);

    static void Sword(SKCanvas canvas)
    {
        // The sword is written upright and turned clockwise around the centre, which brings its
        // tip from (32, 0) to about (55, 9), at the upper right.
        canvas.RotateDegrees(45, 32, 32);
        Shape(canvas, Pen.Corners((32, 0), (39, 10), (38, 42), (26, 42), (25, 10)), Palette.Iron);
        Box(canvas, 18, 40, 46, 47, Palette.Gold);
        Box(canvas, 28, 47, 36, 60, Palette.Leather);
    }

    static void Shield(SKCanvas canvas)
    {
        Shape(canvas, Curve((32, 5), (42, 11, 50, 12, 56, 11), (56, 38, 48, 52, 32, 60), (16, 52, 8, 38, 8, 11),
            (14, 12, 22, 11, 32, 5)), Palette.Leather);
        using var gold = Drawing.Fill(Palette.Gold);
        canvas.DrawCircle(32, 30, 8, gold);
    }

    static void Magic(SKCanvas canvas)
    {
        Shape(canvas, Spikes(4, 29, 9), Palette.Spark);
        // The second star is shrunk around the centre and then moved, so it sits at (48, 20). Its
        // rim shrinks too, from 4 to 1.2.
        canvas.Translate(16, -12);
        canvas.Scale(0.3f, 0.3f, 32, 32);
        Shape(canvas, Spikes(4, 29, 9), Palette.Frost);
    }

    static void Food(SKCanvas canvas)
    {
        // The stem starts at y 18, inside the fruit, whose top is at 14; drawing the fruit
        // afterwards hides that end.
        using (var stem = Drawing.Line(Palette.Bark, 5)) canvas.DrawLine(32, 18, 35, 6, stem);
        Shape(canvas, Curve((32, 14), (42, 14, 40, 26, 46, 34), (54, 46, 46, 60, 32, 60), (18, 60, 10, 46, 18, 34),
            (24, 26, 22, 14, 32, 14)), Palette.Marigold);
        Shape(canvas, Curve((36, 12), (42, 2, 54, 4, 56, 8), (50, 16, 42, 16, 36, 12)), Palette.Leaf);
    }

    static void Bag(SKCanvas canvas)
    {
        Shape(canvas, Curve((24, 20), (2, 38, 4, 60, 32, 60), (60, 60, 62, 38, 40, 20), (34, 22, 30, 22, 24, 20)), Palette.Leather);
        Shape(canvas, Curve((18, 7), (28, 11, 36, 11, 46, 7), (44, 14, 42, 18, 40, 21), (34, 23, 30, 23, 24, 21),
            (22, 18, 20, 14, 18, 7)), Palette.Linen);
    }

    static void Letter(SKCanvas canvas)
    {
        Box(canvas, 5, 14, 59, 52, Palette.Paper);
        using var line = Drawing.Line(Palette.Ink, 3.5f);
        canvas.DrawPath(Stroke((7, 17), (18, 28, 26, 35, 32, 35), (38, 35, 46, 28, 57, 17)), line);
        using var seal = Drawing.Fill(Palette.Brick);
        // The seal covers the point of the flap at (32, 35).
        canvas.DrawCircle(32, 36, 6.5f, seal);
    }

    static void Map(SKCanvas canvas)
    {
        Shape(canvas, Pen.Corners((5, 14), (23, 8), (41, 14), (59, 8), (59, 50), (41, 56), (23, 50), (5, 56)), Palette.Parchment);
        using var fold = Drawing.Line(Palette.ParchmentEdge, 3);
        // The folds stand at x 23 and 41, where the map's edge bends, and stop 2 short of it at
        // both ends.
        canvas.DrawLine(23, 10, 23, 48, fold);
        canvas.DrawLine(41, 16, 41, 54, fold);
        using var way = Drawing.Line(Palette.Brick, 4);
        // Dashes 1 long with gaps of 8 turn the way into a row of dots.
        way.PathEffect = SKPathEffect.CreateDash([1, 8], 0);
        canvas.DrawPath(Stroke((13, 44), (20, 28, 34, 44, 40, 28), (43, 22, 47, 22, 51, 20)), way);
    }

    static void Quill(SKCanvas canvas)
    {
        Shape(canvas, Curve((14, 52), (14, 30, 30, 8, 56, 5), (58, 28, 40, 46, 20, 46)), Palette.Snow);
        using var line = Drawing.Line(Palette.Ink, 3.5f);
        canvas.DrawLine(6, 60, 44, 18, line);
    }

    static void Coin(SKCanvas canvas)
    {
        Round(canvas, 32, 32, 27, Palette.Gold);
        using var line = Drawing.Line(Palette.Marigold, 4);
        canvas.DrawCircle(32, 32, 18, line);
        using var leaf = Drawing.Fill(Palette.Marigold);
        canvas.DrawOval(32, 32, 6, 10, leaf);
    }

    static void Star(SKCanvas canvas) => Shape(canvas, Spikes(5, 29, 14), Palette.Gold);

    static void Lock(SKCanvas canvas)
    {
        foreach (var (width, color) in ((float, Color32)[])[(13, Palette.Ink), (6, Palette.Iron)])
        {
            using var bow = Drawing.Line(color, width);
            // Sweeps the upper half of the oval and ends at y 27. The body, drawn later with its
            // top at 28 and a rim reaching 26, covers the ends.
            canvas.DrawArc(new SKRect(18, 10, 46, 44), 180, 180, false, bow);
        }
        Box(canvas, 10, 28, 54, 58, Palette.Marigold);
        using var hole = Drawing.Line(Palette.Ink, 6);
        canvas.DrawLine(32, 40, 32, 47, hole);
    }

    static void Lantern(SKCanvas canvas)
    {
        using (var ring = Drawing.Line(Palette.Ink, 4)) canvas.DrawCircle(32, 9, 5, ring);
        // The glass comes before the roof and the base, which hide its points at y 16 and 52.
        Shape(canvas, Pen.Corners((32, 16), (43, 30), (32, 52), (21, 30)), Palette.Crystal);
        Shape(canvas, Pen.Corners((18, 22), (32, 13), (46, 22)), Palette.Gold);
        Box(canvas, 18, 50, 46, 59, Palette.Gold);
    }

    static void Gear(SKCanvas canvas)
    {
        Shape(canvas, Spikes(8, 30, 21), Palette.Slate);
        // The hub is a disc in the colour of paper, not a hole, so it stays opaque on other
        // backgrounds.
        Round(canvas, 32, 32, 9, Palette.Paper);
    }

    static void Friends(SKCanvas canvas)
    {
        // The right figure is drawn first, so the left one stands in front where their shoulders
        // overlap, from x 27 to 38.
        foreach (var (x, y, color) in ((float, float, Color32)[])[(43, 20, Palette.Sky), (22, 24, Palette.Fern)])
        {
            Shape(canvas, Curve((x - 16, y + 34), (x - 16, y + 6, x + 16, y + 6, x + 16, y + 34)), color);
            Round(canvas, x, y, 11, Palette.Peach);
        }
    }

    static void Cursor(SKCanvas canvas) =>
        Shape(canvas, Curve((6, 12), (30, 16, 52, 26, 60, 32), (52, 38, 30, 48, 6, 52), (14, 40, 14, 24, 6, 12)), Palette.Brick);

    static void Arrow(SKCanvas canvas) => Shape(canvas, Pen.Corners((18, 8), (50, 32), (18, 56)), Palette.Marigold);

    static void Tab(SKCanvas canvas, Color32 color)
    {
        using var tab = new SKPath();
        // The shape runs down to y 90 while the sprite is only 56 high, so its lower corners and
        // bottom rim fall outside and the tab stays open below.
        tab.AddRoundRect(new SKRect(3, 3, 93, 90), 20, 20);
        Shape(canvas, tab, color);
    }

    static void Panel(SKCanvas canvas, float size, float round, Color32 color, Color32 rim, float width)
    {
        // The colour itself decides the opacity: a panel in Palette.Ink is slightly see-through,
        // as for "Narration", and others are solid.
        using var fill = Drawing.Fill(color, color == Palette.Ink ? 0.82f : 1);
        using var line = Drawing.Line(rim, width);
        canvas.DrawRoundRect(4, 4, size - 8, size - 8, round, round, fill);
        canvas.DrawRoundRect(4, 4, size - 8, size - 8, round, round, line);
    }

    static void Ribbon(SKCanvas canvas)
    {
        // Here a is the outer end of a tail and b the inner one; the pairs mirror each other
        // across the width of 192. The notch lies a third of the way in, at about x 13 on the
        // left.
        foreach (var (a, b) in ((float, float)[])[(3, 34), (189, 158)]) Shape(canvas,
            Pen.Corners((a, 18), (b, 14), (b, 56), (a, 58), ((a * 2 + b) / 3, 38)), Palette.Brick);
        // The board spans 26 to 166 and is drawn last, covering the inner ends of the tails at 34
        // and 158.
        Box(canvas, 26, 6, 166, 50, Palette.Parchment);
    }

    static void Shape(SKCanvas canvas, SKPath path, Color32 color, bool rim = true)
    {
        using var fill = Drawing.Fill(color);
        canvas.DrawPath(path, fill);
        if (rim) Rim(canvas, path);
    }

    static void Rim(SKCanvas canvas, SKPath path)
    {
        // The line is centred on the outline, so it reaches 2 beyond it and covers 2 of the fill.
        using var line = Drawing.Line(Palette.Ink, 4);
        canvas.DrawPath(path, line);
    }

    static void Box(SKCanvas canvas, float left, float top, float right, float bottom, Color32 color)
    {
        using var box = new SKPath();
        box.AddRoundRect(new SKRect(left, top, right, bottom), 5, 5);
        Shape(canvas, box, color);
    }

    static void Round(SKCanvas canvas, float x, float y, float radius, Color32 color)
    {
        using var disc = new SKPath();
        disc.AddCircle(x, y, radius);
        Shape(canvas, disc, color);
    }

    /// <summary>A star: points on two circles in turn.</summary>
    static SKPath Spikes(int count, float outer, float inner) => Pen.Corners([.. Enumerable.Range(0, count * 2).Select(i =>
    {
        // Point 0 lies straight up and the rest follow clockwise, half a turn divided by count
        // apart. With 4, 29 and 9, the first is (32, 3) and the second, on the inner circle, about
        // (38.4, 25.6).
        var (sin, cos) = MathF.SinCos(i * MathF.PI / count);
        var reach = i % 2 == 0 ? outer : inner;
        return (32 + sin * reach, 32 - cos * reach);
    })]);

    /// <summary>A closed outline of bends, each with its two pulls and its end.</summary>
    static SKPath Curve((float X, float Y) start, params (float, float, float, float, float, float)[] bends)
    {
        var path = Stroke(start, bends);
        // If the last bend doesn't end at the start, this adds a straight side, as along the
        // bottom of the shoulders in Friends.
        path.Close();
        return path;
    }

    /// <summary>
    /// Each bend is a cubic curve that starts where the one before it ended; with no bends the path
    /// holds only its starting point. The path stays open, as lines need.
    /// </summary>
    static SKPath Stroke((float X, float Y) start, params (float, float, float, float, float, float)[] bends)
    {
        var path = new SKPath();
        path.MoveTo(start.X, start.Y);
        foreach (var (ax, ay, bx, by, x, y) in bends) path.CubicTo(ax, ay, bx, by, x, y);
        return path;
    }
}
