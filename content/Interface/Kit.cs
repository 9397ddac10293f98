using System.Numerics;
using SkiaSharp;
using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The parts that screens are built from: parchment and ink, rounded and a little uneven, as if cut by hand.</summary>
static class Kit
{
    static readonly SKColor Paper = Paint(Palette.Paper);
    static readonly SKColor Parchment = Paint(Palette.Parchment);
    static readonly SKColor Edge = Paint(Palette.ParchmentEdge);
    static readonly SKColor Ink = Paint(Palette.Ink);
    static readonly SKColor Marigold = Paint(Palette.Marigold);
    static readonly SKColor Brick = Paint(Palette.Brick);

    [Bundle("ui/kit")]
    static void Draw(BundleMaker bundle)
    {
        var sheet = new SpriteSheet();
        sheet.Add("Sheet", 128, 128, 44, Sheet);
        sheet.Add("Slip", 64, 64, 20, c => Box(c, 64, 64, 14, Paper, Edge, 3));
        sheet.Add("Button", 96, 72, new Vector4(30, 32, 30, 26), c => Raised(c, 96, 72, 24, Marigold));
        sheet.Add("ButtonChosen", 96, 72, new Vector4(30, 32, 30, 26), c => Raised(c, 96, 72, 24, Paint(Palette.Glow)));
        sheet.Add("Groove", 48, 32, 15, c => Box(c, 48, 32, 15, Edge, Ink, 3));
        sheet.Add("Filling", 48, 32, 15, c => Box(c, 48, 32, 15, Brick, Ink, 3));
        sheet.Add("Gauge", 340, 24, 0, c => Box(c, 340, 24, 11, Brick, Ink, 3));
        sheet.Add("Knob", 56, 56, 0, c => Raised(c, 56, 56, 26, Paper));
        sheet.Add("Tick", 48, 48, 0, Tick);
        sheet.Add("Dial", 128, 128, 0, c => Disc(c, 64, 60, Marigold));
        sheet.Add("Round", 128, 128, 0, c => c.DrawCircle(64, 64, 62, Fill(SKColors.White)));
        sheet.Add("Ring", 128, 128, 0, c => c.DrawCircle(64, 64, 60, Line(Ink, 5)));
        sheet.Add("Weave", 48, 48, 0, Weave);
        foreach (var (name, color) in new[] { ("A", Paint(Palette.Fern)), ("B", Brick), ("X", Paint(Palette.Dusk)), ("Y", Marigold) })
            sheet.Add(name, 64, 64, 0, c => Key(c, name, color));
        var atlas = sheet.Make();
        bundle.Add("Kit", atlas);
        foreach (var (name, sprite) in atlas.Sprites) bundle.Add(name, sprite);
        bundle.Add("Keys", new SpriteSet { Atlas = atlas });
    }

    static void Sheet(SKCanvas canvas)
    {
        using var shadow = Fill(Ink.WithAlpha(70));
        shadow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
        canvas.DrawRoundRect(new SKRect(10, 14, 118, 120), 22, 22, shadow);
        var sheet = new SKRect(8, 6, 120, 114);
        canvas.DrawRoundRect(sheet, 22, 22, Fill(Parchment));
        sheet.Inflate(-7, -7);
        canvas.DrawRoundRect(sheet, 16, 16, Fill(Paper));
        canvas.DrawRoundRect(sheet, 16, 16, Line(Edge, 2));
        canvas.DrawRoundRect(new SKRect(8, 6, 120, 114), 22, 22, Line(Ink, 4));
    }

    static void Box(SKCanvas canvas, float width, float height, float radius, SKColor fill, SKColor line, float thickness)
    {
        var box = new SKRect(thickness, thickness, width - thickness, height - thickness);
        canvas.DrawRoundRect(box, radius, radius, Fill(fill));
        canvas.DrawRoundRect(box, radius, radius, Line(line, thickness));
    }

    /// <summary>A surface with a darker lip below and a light edge above.</summary>
    static void Raised(SKCanvas canvas, float width, float height, float radius, SKColor color)
    {
        var box = new SKRect(3, 3, width - 3, height - 3);
        canvas.DrawRoundRect(box, radius, radius, Fill(Mix(color, Ink, 0.35f)));
        var top = new SKRect(3, 3, width - 3, height - 10);
        canvas.DrawRoundRect(top, radius, radius, Fill(color));
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(top, radius, radius), antialias: true);
        canvas.DrawRoundRect(new SKRect(3, 7, width - 3, height + 20), radius, radius, Line(Mix(color, SKColors.White, 0.55f), 5));
        canvas.DrawRoundRect(new SKRect(3, 11, width - 3, height + 20), radius, radius, Fill(color));
        canvas.Restore();
        canvas.DrawRoundRect(box, radius, radius, Line(Ink, 4));
    }

    static void Tick(SKCanvas canvas)
    {
        using var path = new SKPath();
        path.MoveTo(9, 25);
        path.LineTo(20, 37);
        path.LineTo(40, 11);
        canvas.DrawPath(path, Line(Brick, 9));
    }

    static void Disc(SKCanvas canvas, float center, float radius, SKColor color)
    {
        canvas.DrawCircle(center, center, radius, Fill(color));
        canvas.DrawCircle(center, center, radius * 0.55f, Fill(Mix(color, SKColors.White, 0.4f)));
        canvas.DrawCircle(center, center, radius - 1, Line(Ink, 4));
    }

    static void Weave(SKCanvas canvas)
    {
        canvas.Clear(Parchment);
        using var line = Line(Edge, 3);
        canvas.DrawLine(0, 24, 24, 0, line);
        canvas.DrawLine(24, 0, 48, 24, line);
        canvas.DrawLine(48, 24, 24, 48, line);
        canvas.DrawLine(24, 48, 0, 24, line);
        canvas.DrawCircle(24, 24, 4, Fill(Brick));
        foreach (var (x, y) in new[] { (0, 0), (48, 0), (0, 48), (48, 48) }) canvas.DrawCircle(x, y, 4, Fill(Marigold));
    }

    static void Key(SKCanvas canvas, string letter, SKColor color)
    {
        Raised(canvas, 64, 64, 30, color);
        using var font = new SKFont(InstalledFonts.Find("ExtraBold"), 38);
        canvas.DrawText(letter, 32, 42, SKTextAlign.Center, font, Fill(SKColors.White));
    }

    static SKColor Paint(Color32 color) => new(color.R, color.G, color.B, color.A);

    static SKPaint Fill(SKColor color) => new() { Color = color, IsAntialias = true };

    static SKPaint Line(SKColor color, float width) => new()
    {
        Color = color,
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    static SKColor Mix(SKColor a, SKColor b, float part) => new(
        (byte)(a.Red + (b.Red - a.Red) * part), (byte)(a.Green + (b.Green - a.Green) * part), (byte)(a.Blue + (b.Blue - a.Blue) * part));
}
