using System.Numerics;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The parts of the result screen: frames, medals and digits, and the table on which the rewards lie.</summary>
static class ResultPictures
{
    const int TableSize = 900;

    static readonly Color32[] Metals = [Palette.Gold, Palette.Snow, Palette.Fox, Palette.Stone];

    [Bundle("ui/result")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        foreach (var (seat, color) in HudPictures.SeatColors.Index())
        {
            var plate = Mix(color, Palette.Ink, 0.2f);
            sheet.Add($"Plate{seat}", 96, 88, new Vector4(40, 0, 40, 0), c => c.Raised(Box(3, 3, 93, 85, 32), plate));
            sheet.Add($"Window{seat}", 172, 172, 0, c => c.Fill(Circle(86, 86), Mix(color, Palette.Paper, 0.55f)));
        }
        foreach (var (rank, metal) in Metals.Index()) sheet.Add($"Rank{rank}", 88, 104, 0, c => Medal(c, rank + 1, metal));
        foreach (var digit in Enumerable.Range(0, 10)) sheet.Add($"Digit{digit}", 72, 96, 0, c => Digit(c, digit));
        sheet.Add("Rim", 188, 188, 0, c => Hoop(c, Circle(94, 86), Palette.Parchment, 7));
        sheet.Add("Drop", 96, 120, 0, Drop);
        sheet.Add("Unlinked", 64, 64, 0, HudPictures.Unlinked);
        sheet.Add("Taken", 88, 88, 0, Tick);
        sheet.Add("Dish", 204, 204, 0, Dish);
        sheet.Add("Halo", 236, 236, 0, Halo);
        sheet.Add("Table", TableSize, TableSize, 0, Table);
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
        bundle.Add("Evening", EveningPicture.Draw());
    }

    static SKPath Circle(float middle, float radius) => Box(middle - radius, middle - radius, middle + radius, middle + radius, radius);

    static SKPath Numeral(int number, float size, float x, float y)
    {
        using var font = new SKFont(InstalledFonts.Find("ExtraBold"), size);
        var text = $"{number}";
        return font.GetTextPath(text, new SKPoint(x - font.MeasureText(text) / 2, y + size * 0.365f));
    }

    static void Hoop(SKCanvas canvas, SKPath circle, Color32 color, float width)
    {
        canvas.Stroke(circle, Palette.Ink, width + 7);
        canvas.Stroke(circle, color, width);
    }

    static void Digit(SKCanvas canvas, int digit)
    {
        var shape = Numeral(digit, 92, 36, 48);
        canvas.Stroke(shape, Palette.Ink, 9);
        canvas.Fill(shape, Palette.Marigold);
        canvas.Within(shape, () => canvas.Fill(Box(0, 0, 72, 46, 0), Palette.Gold));
    }

    static void Medal(SKCanvas canvas, int place, Color32 metal)
    {
        canvas.Inked(Shape("M 24 60 L 16 99 L 31 92 L 44 101 L 57 92 L 72 99 L 64 60 Z"), Palette.Brick);
        canvas.Raised(Circle(44, 38), metal, 6);
        canvas.Fill(Numeral(place, 54, 44, 42), Palette.Ink);
    }

    static void Tick(SKCanvas canvas)
    {
        canvas.Raised(Circle(44, 40), Palette.Fern, 6);
        canvas.Stroke(Shape("M 26 44 L 39 57 L 63 28"), Palette.Paper, 10);
    }

    static void Drop(SKCanvas canvas)
    {
        canvas.Raised(Shape("M 48 5 Q 88 54 88 76 A 40 39 0 0 1 8 76 Q 8 54 48 5 Z"), Palette.Crystal);
        canvas.Stroke(Shape("M 25 76 Q 25 62 35 50"), Palette.Snow, 7);
    }

    static void Dish(SKCanvas canvas)
    {
        canvas.Raised(Circle(102, 98), Palette.Paper, 7);
        canvas.Stroke(Circle(102, 82), Palette.ParchmentEdge, 3, 0.6f);
    }

    static void Halo(SKCanvas canvas)
    {
        canvas.Stroke(Circle(118, 106), Palette.Glow, 14, 0.9f, 3);
        Hoop(canvas, Circle(118, 100), Palette.Marigold, 11);
    }

    static void Table(SKCanvas canvas)
    {
        const float Middle = TableSize / 2f;
        const int Studs = 8;
        canvas.Shadow(Circle(Middle, 428), 8);
        canvas.Raised(Circle(Middle, 432), Palette.Leather, 10);
        canvas.Inked(Circle(Middle, 414), Mix(Palette.Teal, Palette.Pine, 0.6f), 3);
        canvas.Stroke(Circle(Middle, 305), Palette.Gold, 5, 0.6f);
        canvas.Raised(Circle(Middle, 196), Palette.Parchment, 7);
        canvas.RotateDegrees(180f / Studs, Middle, Middle);
        for (var stud = 0; stud < Studs; stud++)
        {
            canvas.Inked(Shape("M 450 54 L 463 74 L 450 94 L 437 74 Z"), Palette.Gold, 3);
            canvas.RotateDegrees(360f / Studs, Middle, Middle);
        }
    }
}
