using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Interface;

/// <summary>The pictures of the signs that the game is loading, saving or connecting.</summary>
static class Indicators
{
    const int MarkSize = 128;

    [Bundle("ui/indicators")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Wagon", 200, 160, 0, Wagon);
        sheet.Add("Spokes", 60, 60, 0, Wheel);
        sheet.Add("Halo", MarkSize, MarkSize, 0, c => c.Fill(Box(11, 11, 117, 117, 53), Palette.Marigold, blur: 5));
        AddMark(sheet, "Quill", Palette.Teal, "M 88 38 Q 54 38 48 74 L 40 90 L 56 79 Q 86 74 88 38 Z");
        AddMark(sheet, "Leaf", Palette.Fern, "M 64 34 Q 98 62 67 86 V 95 H 61 V 86 Q 30 62 64 34 Z");
        AddMark(sheet, "Drop", Palette.Deep, "M 64 34 Q 84 60 84 72 A 20 20 0 0 1 44 72 Q 44 60 64 34 Z");
        AddMark(sheet, "Peak", Palette.Brick, "M 36 82 L 57 40 L 70 64 L 77 54 L 92 82 Z");
        AddMark(sheet, "Moon", Palette.Dusk, "M 68 38 A 27 27 0 1 0 90 74 A 22 22 0 0 1 68 38 Z");
        foreach (var (name, sprite) in sheet.Make().Sprites) bundle.Add(name, sprite);
    }

    /// <summary>The caravan's wagon without its wheels, 200 by 160.</summary>
    public static void Wagon(SKCanvas canvas)
    {
        var hood = Shape("M 22 104 Q 4 20 40 14 Q 96 28 152 14 Q 188 20 172 104 Z");
        canvas.Inked(hood, Palette.Cream);
        canvas.Within(hood, () => canvas.Stroke(Shape("M 58 10 Q 50 60 58 110 M 134 10 Q 142 60 134 110"), Palette.Brick, 14));
        canvas.Stroke(hood, Palette.Ink, Outline);
        canvas.Stroke(Shape("M 170 124 L 195 114"), Palette.Leather, 7);
        canvas.Raised(Box(12, 100, 182, 140, 10), Palette.Leather);
    }

    /// <summary>60 by 60.</summary>
    public static void Wheel(SKCanvas canvas)
    {
        var rim = Box(6, 6, 54, 54, 24);
        canvas.Stroke(rim, Palette.Ink, 11);
        canvas.Stroke(Shape("M 30 6 V 54 M 6 30 H 54 M 13 13 L 47 47 M 47 13 L 13 47"), Palette.Straw, 3.5f);
        canvas.Stroke(rim, Palette.Straw, 6);
        canvas.Inked(Box(24, 24, 36, 36, 6), Palette.Marigold, 2);
    }

    static void AddMark(SpriteSheet sheet, string name, Color32 color, string sign) => sheet.Add(name, MarkSize, MarkSize, 0, canvas =>
    {
        canvas.Inked(Box(20, 20, 108, 108, 44), color);
        canvas.Inked(Shape(sign), Palette.Paper, 3);
    });
}
