using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The pictures of keyboard and keypad.</summary>
static class KeyboardParts
{
    const int CaretFrames = 12;

    [Bundle("ui/keyboard_common_tex")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Space", 64, 64, 0, Space);
        sheet.Add("Delete", 64, 64, 0, Delete);
        foreach (var frame in Enumerable.Range(0, CaretFrames))
            sheet.Add($"Caret{frame}", 40, 64, 0, canvas => Crystal(canvas, (float)frame / CaretFrames));
        var atlas = sheet.Make();
        bundle.Add("KeyboardParts", atlas);
        foreach (var (name, sprite) in atlas.Sprites) bundle.Add(name, sprite);
        bundle.Add("Signs", new SpriteSet { Atlas = atlas, Scale = 1 });
    }

    static void Space(SKCanvas canvas)
    {
        using var line = Drawing.Line(Palette.FadedInk, 5);
        canvas.DrawPoints(SKPointMode.Polygon, [new(12, 38), new(12, 50), new(52, 50), new(52, 38)], line);
    }

    static void Delete(SKCanvas canvas)
    {
        using var line = Drawing.Line(Palette.Ink, 6);
        canvas.DrawPoints(SKPointMode.Polygon, [new(4, 32), new(21, 12), new(60, 12), new(60, 52), new(21, 52), new(4, 32)], line);
        canvas.DrawLine(30, 23, 48, 41, line);
        canvas.DrawLine(48, 23, 30, 41, line);
    }

    /// <summary>A crystal that turns: one of its edges wanders across it.</summary>
    static void Crystal(SKCanvas canvas, float turn)
    {
        SKPoint top = new(20, 4), bottom = new(20, 60), left = new(4, 32), right = new(36, 32);
        var edge = new SKPoint(20 - 16 * MathF.Cos(turn * MathF.PI), 32);
        Facet(Palette.Crystal, top, left, bottom, edge);
        Facet(Palette.Teal, top, edge, bottom, right);

        void Facet(Color32 color, params SKPoint[] corners)
        {
            using var path = new SKPath();
            using var face = Drawing.Fill(color);
            using var rim = Drawing.Line(Palette.Ink, 3);
            path.AddPoly(corners);
            canvas.DrawPath(path, face);
            canvas.DrawPath(path, rim);
        }
    }
}
