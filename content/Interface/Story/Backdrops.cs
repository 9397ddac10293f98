/*
 * Paints full-screen pictures in code and stores them as sprite sheets in three bundles. Each
 * Bundle method pairs picture names with drawing actions, and Pack turns the pairs into one sheet
 * added as "Layers". The endings share Land and differ only in colours, while the lessons share
 * Card and differ only in the sign they pass as SVG path data. Farewell and Card leave the canvas
 * moved, so whatever is drawn after them uses shifted coordinates.
 */
using SkiaSharp;
using Velmor.Boundary.Core;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Interface;

/// <summary>The pictures that scripts lay over the whole screen. All languages share them.</summary>
static class Backdrops
{
    const int Width = CoreLayer.Width, Height = CoreLayer.Height;
    const float CardX = 110, CardY = 200;

    [Bundle("menu/world")]
    static void World(BundleMaker bundle) => Pack(bundle, ("menuback", canvas =>
    {
        // Stretches the picture's own measures to the layer on each axis separately; the casts
        // prevent whole-number division, which would drop the fraction.
        canvas.Scale(Width / (float)EveningPicture.Width, Height / (float)EveningPicture.Height);
        EveningPicture.Paint(canvas);
    }));

    [Bundle("menu/ending")]
    static void Ending(BundleMaker bundle) => Pack(bundle,
        ("ending-dusk", c => Land(c, Palette.Dusk, Palette.Rose, Palette.Plum)),
        ("ending-dawn", c => Land(c, Palette.Sky, Palette.Glow, Palette.Meadow)),
        ("ending-name", Farewell));

    [Bundle("menu/tutorial")]
    static void Lessons(BundleMaker bundle) => Pack(bundle, ("tu-06", Walk), ("tu-07", Strike), ("tu-08", Choose));

    static void Pack(BundleMaker bundle, params (string Name, Action<SKCanvas> Draw)[] pictures)
    {
        var sheet = new SpriteSheet();
        foreach (var (name, draw) in pictures) sheet.Add(name, Width, Height, 0, draw);
        bundle.Add("Layers", sheet.Make());
    }

    /// <summary>Three ridges under a low sun, and a road that winds into them.</summary>
    static void Land(SKCanvas canvas, Color32 sky, Color32 horizon, Color32 hills)
    {
        using var air = new SKPaint();
        // The gradient ends at 60% of the height, and Clamp keeps the horizon colour from there
        // down.
        air.Shader = SKShader.CreateLinearGradient(default, new(0, Height * 0.6f), [sky.Ink(), horizon.Ink()], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, Width, Height, air);
        using var sun = Drawing.Fill(Palette.Cream, 0.85f);
        canvas.DrawCircle(Width * 0.68f, Height * 0.47f, 52, sun);
        for (var ridge = 0; ridge < 3; ridge++)
        {
            using var outline = new SKPath();
            outline.MoveTo(0, Height);
            // Running to Width + 8 puts the last point on or past the right edge even if Width is
            // no multiple of 8. Base heights are 270, 330 and 390, and the two waves move them by
            // at most 34.
            for (var x = 0; x < Width + 8; x += 8)
                outline.LineTo(x, 270 + ridge * 60 + 26 * MathF.Sin(x / (110f + ridge * 40) + ridge * 2) + 8 * MathF.Sin(x / 47f + ridge));
            outline.LineTo(Width, Height);
            // Opacity rises from 0.45 through 0.65 to 0.85, so the far ridge lets the most sky
            // through.
            using var earth = Drawing.Fill(hills, 0.45f + ridge * 0.2f);
            canvas.DrawPath(outline, earth);
        }
        using var road = SKPath.ParseSvgPathData("M250 480 C420 420 330 380 520 330 C400 385 520 420 400 480 Z");
        using var dust = Drawing.Fill(Palette.Cream, 0.6f);
        canvas.DrawPath(road, dust);
    }

    static void Farewell(SKCanvas canvas)
    {
        Land(canvas, Palette.Sky, Palette.Glow, Palette.Meadow);
        // Land must come first, since this shift and scale stay in force: a title point (100, 100)
        // lands at (230, 255).
        canvas.Translate(190, 215);
        canvas.Scale(0.4f);
        Title.Lettering.GameName(canvas);
    }

    static void Walk(SKCanvas canvas) =>
        Card(canvas, "M-52 0 H52 M0 -52 V52 M-38 -14 L-52 0 L-38 14 M38 -14 L52 0 L38 14 M-14 -38 L0 -52 L14 -38 M-14 38 L0 52 L14 38");

    static void Strike(SKCanvas canvas) => Card(canvas, "M-44 44 L40 -40 M-42 14 L-14 42 M-20 -50 Q10 -60 22 -52 M50 20 Q60 -10 52 -22");

    static void Choose(SKCanvas canvas) =>
        Card(canvas, "M-20 -22 H20 V4 Q20 22 0 30 Q-20 22 -20 4 Z M-42 -14 L-56 0 L-42 14 M42 -14 L56 0 L42 14");

    static void Card(SKCanvas canvas, string sign)
    {
        using var paper = Drawing.Fill(Palette.Paper, 0.92f);
        using var ink = Drawing.Line(Palette.Ink, 7);
        using var edge = Drawing.Line(Palette.ParchmentEdge, 5);
        using var strokes = SKPath.ParseSvgPathData(sign);
        // Signs are written around (0, 0), so this puts the card at 30 to 190 across and 120 to
        // 280 down.
        canvas.Translate(CardX, CardY);
        canvas.DrawRoundRect(-80, -80, 160, 160, 18, 18, paper);
        canvas.DrawRoundRect(-80, -80, 160, 160, 18, 18, edge);
        canvas.DrawPath(strokes, ink);
    }
}
