using SkiaSharp;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>What screens are written on: pages from the caravan's diary, and the ribbons that name them.</summary>
static class Papers
{
    public const int PageSize = 320;
    public const int GrainSize = 256;

    /// <summary>A large sheet, browned at its edges, with a ruled border and a sprig in each corner.</summary>
    public static void Page(SKCanvas canvas)
    {
        Parchment(canvas, Box(16, 12, PageSize - 16, PageSize - 20, 30), browned: 34, drop: 8);
        for (var corner = 0; corner < 4; corner++)
        {
            canvas.Save();
            canvas.Translate(0, -4);
            canvas.Scale(corner % 2 == 0 ? 1 : -1, corner < 2 ? 1 : -1, PageSize / 2f, PageSize / 2f);
            Corner(canvas);
            canvas.Restore();
        }
    }

    /// <summary>A small sheet, for notices and messages.</summary>
    public static void Sheet(SKCanvas canvas)
    {
        Parchment(canvas, Box(8, 6, 120, 114, 22), browned: 14, drop: 5);
        canvas.Stroke(Box(18, 16, 110, 104, 13), Palette.Earth, 2, 0.7f);
    }

    /// <summary>Fibres and specks, to lay over a page in tiles.</summary>
    public static void Grain(SKCanvas canvas)
    {
        var random = new Random(7);
        float Near(float reach) => (random.NextSingle() * 2 - 1) * reach;
        for (var i = 0; i < 260; i++)
        {
            var start = new SKPoint(random.Next(GrainSize), random.Next(GrainSize));
            var length = i % 3 == 0 ? 13 : 1.2f;
            using var fibre = new SKPath();
            fibre.MoveTo(start);
            fibre.RQuadTo(Near(length), Near(length / 3), Near(length * 1.6f), Near(length / 2));
            var alpha = 0.05f + random.NextSingle() * 0.1f;
            // What leaves the tile on one side comes in on the other.
            for (var tile = 0; tile < 9; tile++)
            {
                canvas.Save();
                canvas.Translate((tile % 3 - 1) * GrainSize, (tile / 3 - 1) * GrainSize);
                canvas.Stroke(fibre, Palette.Earth, 1.8f, alpha);
                canvas.Restore();
            }
        }
    }

    /// <summary>A cloth band with folded swallowtail ends, 280 by 112.</summary>
    public static void Ribbon(SKCanvas canvas)
    {
        var band = Box(56, 8, 224, 88, 9);
        for (var end = 0; end < 2; end++)
        {
            var tail = Shape("M 84 28 L 6 28 L 28 64 L 6 100 L 84 100 Z");
            canvas.Shadow(tail, 4);
            canvas.Inked(tail, Mix(Palette.Brick, Palette.Ink, 0.22f));
            canvas.Inked(Shape("M 58 86 L 84 100 L 84 86 Z"), Mix(Palette.Brick, Palette.Ink, 0.6f), 3);
            canvas.Scale(-1, 1, 140, 0);
        }
        canvas.Shadow(band, 5, 0.25f);
        canvas.Inked(band, Palette.Brick);
        canvas.Stroke(Shape("M 68 18 H 212 M 68 78 H 212"), Palette.Gold, 2.5f);
    }

    /// <summary>A hollow in the page, for lists and pictures.</summary>
    public static void Well(SKCanvas canvas)
    {
        var hollow = Box(2, 2, 94, 94, 20);
        canvas.Fill(hollow, Mix(Palette.Parchment, Palette.ParchmentEdge, 0.45f));
        canvas.Within(hollow, () => canvas.Stroke(Box(-2, 0, 98, 104, 22), Palette.Leather, 9, 0.4f, 4));
        canvas.Stroke(hollow, Palette.Earth, 2.5f);
    }

    /// <summary>A line between two parts of a page, 160 by 20, with a leaf at each end.</summary>
    public static void Rule(SKCanvas canvas)
    {
        canvas.Stroke(Shape("M 26 10 H 134"), Palette.Earth, 2.5f);
        canvas.Fill(Shape("M 2 10 Q 16 -1 28 10 Q 16 21 2 10 Z M 158 10 Q 144 -1 132 10 Q 144 21 158 10 Z"), Palette.Earth);
    }

    static void Parchment(SKCanvas canvas, SKPath sheet, float browned, float drop)
    {
        canvas.Shadow(sheet, drop, 0.45f);
        canvas.Fill(sheet, Palette.Paper);
        canvas.Within(sheet, () =>
        {
            canvas.Stroke(sheet, Palette.Sand, browned * 2, 0.8f, browned * 0.55f);
            canvas.Stroke(sheet, Palette.Honey, browned * 0.5f, 0.7f, browned * 0.2f);
        });
        canvas.Stroke(sheet, Palette.Ink, Outline + 0.5f);
    }

    static void Corner(SKCanvas canvas)
    {
        canvas.Stroke(Shape("M 161 37 H 104 M 37 161 V 104"), Palette.Earth, 2.5f);
        for (var side = 0; side < 2; side++)
        {
            canvas.Stroke(Shape("M 46 46 Q 66 35 104 37"), Palette.Earth, 2.5f);
            Leaf(canvas, "M 60 41 Q 68 57 84 54 Q 78 39 60 41 Z", Palette.Moss);
            Leaf(canvas, "M 76 38 Q 84 23 100 26 Q 94 39 76 38 Z", Palette.Fern);
            // The other side is this one mirrored at the diagonal.
            canvas.Concat(new SKMatrix(0, 1, 0, 1, 0, 0, 0, 0, 1));
        }
        canvas.Inked(Box(36, 36, 53, 53, 9), Palette.Brick, 2.5f);
    }

    static void Leaf(SKCanvas canvas, string shape, Color32 color) => canvas.Inked(Shape(shape), color, 2);
}
