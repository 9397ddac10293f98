using System.Numerics;
using SkiaSharp;
using Velmor.Content.Interface;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.Content.Interface.Pen;

namespace Velmor.Content.Title;

/// <summary>The painting behind the title: the land at dusk, a river that winds to far lights, and the broken comet above.</summary>
static class Valley
{
    public const int Width = 1920;
    public const int Height = 1080;

    public static readonly Color32 Night = Mix(Palette.Dusk, new(16, 18, 52), 0.72f);

    static readonly Color32 Afterglow = Mix(Palette.Ember, Palette.Peach, 0.45f);
    static readonly SKPoint Sun = new(1230, 668);

    /// <summary>From the farthest to the nearest: where its foot lies, how high and how wide its tops are, and its colour.</summary>
    static readonly (float Foot, float Rise, float Stride, Color32 Color)[] Ranges =
    [
        (705, 210, 250, Mix(Palette.Mist, Palette.Rose, 0.5f)),
        (735, 150, 210, Mix(Palette.Mist, Palette.Plum, 0.5f)),
        (775, 90, 300, Mix(Palette.Dusk, Palette.Plum, 0.35f)),
        (840, 85, 360, Mix(Palette.Dusk, Palette.Deep, 0.35f)),
        (925, 95, 420, Mix(Night, Palette.Deep, 0.55f)),
        (1030, 90, 380, Mix(Night, Palette.Pine, 0.5f)),
    ];

    public static void Paint(SKCanvas canvas)
    {
        PaintSky(canvas);
        PaintComet(canvas);
        for (var range = 0; range < Ranges.Length; range++)
        {
            PaintRange(canvas, range);
            if (range == 2) PaintHamlet(canvas, range, 1530, 0.55f);
            if (range == 3) PaintRiver(canvas);
            if (range == 3) PaintHamlet(canvas, range, 1090, 0.8f);
            if (range >= 3) PaintWoods(canvas, range);
        }
    }

    /// <summary>A long cloud, lit from below.</summary>
    public static void Cloud(SKCanvas canvas)
    {
        var cloud = Shape("M 10 96 Q 70 84 120 80 Q 140 48 186 58 Q 214 14 272 34 Q 312 20 336 54 Q 384 42 408 72 Q 500 76 590 94"
            + " Q 470 108 300 104 Q 130 110 10 96 Z");
        canvas.Wash(cloud, new(0, 24), new(0, 106), Palette.Mist.Ink(0.7f), Palette.Rose.Ink(0.9f), Palette.Glow.Ink());
    }

    static void PaintSky(SKCanvas canvas)
    {
        canvas.Wash(Box(0, 0, Width, Height, 0), new(0, 0), new(0, Sun.Y + 20), Night.Ink(), Mix(Night, Palette.Dusk, 0.5f).Ink(),
            Mix(Palette.Dusk, Palette.Plum, 0.35f).Ink(), Mix(Palette.Plum, Palette.Rose, 0.6f).Ink(), Afterglow.Ink(), Palette.Glow.Ink());
        var dice = new Random(7);
        for (var i = 0; i < 260; i++)
        {
            var (x, depth, size) = (dice.NextSingle() * Width, dice.NextSingle(), dice.NextSingle());
            canvas.Fill(Washes.Star(x, depth * 420, 2 + size * size * size * 6), Palette.Paper, (1 - depth) * 0.95f);
        }
        canvas.Halo(Sun.X, Sun.Y, 760, Afterglow, 0.55f);
        canvas.Halo(Sun.X, Sun.Y, 330, Palette.Glow, 0.95f);
        canvas.Fill(Box(Sun.X - 62, Sun.Y - 72, Sun.X + 62, Sun.Y + 52, 62), Palette.Snow, 0.95f, 3);
    }

    static void PaintComet(SKCanvas canvas)
    {
        var from = new SKPoint(1960, -70);
        (float X, float Y, float Size)[] shards = [(1640, 262, 13), (1732, 284, 6), (1588, 196, 5), (1668, 356, 4), (1790, 236, 3)];
        foreach (var (x, y, size) in shards)
        {
            var head = new SKPoint(x, y);
            var bend = new SKPoint(float.Lerp(x, from.X, 0.36f), float.Lerp(y, from.Y, 0.52f));
            foreach (var (spread, alpha) in new[] { (6f, 0.14f), (3f, 0.28f), (1f, 0.9f) })
            {
                var tail = new SKPath();
                tail.MoveTo(head);
                tail.QuadTo(bend.X - size * spread * 0.7f, bend.Y, from.X - size * spread * 2, from.Y);
                tail.LineTo(from.X + size * spread * 2, from.Y);
                tail.QuadTo(bend.X + size * spread * 0.7f, bend.Y + size * spread * 0.4f, x, y);
                canvas.Wash(tail, head, from, Palette.Frost.Ink(alpha), Palette.Crystal.Ink(alpha * 0.3f), Palette.Crystal.Ink(0));
            }
            canvas.Halo(x, y, size * 7, Palette.Crystal, 0.7f);
            canvas.Fill(Washes.Star(x, y, size * 2.8f), Palette.Snow);
        }
    }

    /// <summary>The far ranges have peaks and dip towards the sun; the near ones roll.</summary>
    static float Crest(int range, float x)
    {
        var (foot, rise, stride, _) = Ranges[range];
        var place = new Vector2(x / stride, range * 3.7f);
        if (range > 1) return foot - rise * Noise.Soft(place, range);
        var peaks = 0.45f * MathF.Abs(place.X % 1 * 2 - 1) + 0.6f * Noise.Soft(place * 0.8f, range) + 0.1f * Noise.Soft(place * 6, range);
        return foot - rise * peaks * (0.2f + 0.8f * MathF.Min(1, MathF.Abs(x - Sun.X) / 520));
    }

    static void PaintRange(SKCanvas canvas, int range)
    {
        var (foot, rise, _, color) = Ranges[range];
        var land = new SKPath();
        land.MoveTo(-10, Height + 10);
        for (var x = -10; x <= Width + 10; x += 5) land.LineTo(x, Crest(range, x));
        land.LineTo(Width + 10, Height + 10);
        var mist = Mix(color, range < 3 ? Afterglow : Palette.Mist, 0.5f - range * 0.05f);
        canvas.Stroke(land, Palette.Glow, 4, 0.3f - range * 0.04f);
        canvas.Wash(land, new(0, foot - rise * 0.7f), new(0, foot + 60), color.Ink(), mist.Ink());
        canvas.Within(land, () => canvas.Halo(Sun.X, Sun.Y, 480, Afterglow, 0.75f - range * 0.12f));
    }

    static void PaintRiver(SKCanvas canvas)
    {
        var top = Crest(3, 1270);
        var river = Shape(FormattableString.Invariant($"M 1262 {top} C 1190 815 1400 822 1300 850 C 1210 878 1330 910 1290 960")
            + FormattableString.Invariant($" L 1500 960 C 1480 900 1300 884 1370 856 C 1450 818 1215 812 1280 {top} Z"));
        canvas.Wash(river, new(0, top), new(0, 930), Palette.Glow.Ink(), Afterglow.Ink(), Palette.Rose.Ink());
    }

    static void PaintWoods(SKCanvas canvas, int range)
    {
        var dice = new Random(range);
        var color = Mix(Ranges[range].Color, Night, 0.22f);
        for (var x = 0f; x < Width; x += 5 + dice.NextSingle() * range * 4)
        {
            if (Noise.Soft(new Vector2(x / 130, range), 9) < 0.5f || range == 3 && x is > 1020 and < 1330) continue;
            var tall = (range - 2) * (11 + dice.NextSingle() * 9);
            var foot = Crest(range, x) + 5;
            canvas.Fill(Roof(x, foot, tall * 0.3f, tall * 0.8f), color);
            canvas.Fill(Roof(x, foot - tall * 0.4f, tall * 0.22f, tall * 0.8f), color);
        }
    }

    static void PaintHamlet(SKCanvas canvas, int range, float middle, float size)
    {
        var color = Mix(Ranges[range].Color, Night, 0.35f);
        foreach (var (offset, tall) in new[] { (-52, 16), (-22, 20), (4, 44), (30, 17), (60, 14) })
        {
            var x = middle + offset * size;
            var foot = Crest(range, x) + 4;
            var eaves = foot - tall * size;
            canvas.Fill(Box(x - 10 * size, eaves, x + 10 * size, foot, 0), color);
            canvas.Fill(Roof(x, eaves + 1, 14 * size, 16 * size), color);
            canvas.Halo(x, eaves + 7 * size, 20 * size, Palette.Marigold, 0.7f);
            canvas.Fill(Box(x - 3 * size, eaves + 3 * size, x + 3 * size, eaves + 11 * size, 1), Palette.Glow);
        }
    }

    static SKPath Roof(float x, float foot, float halfWidth, float tall)
    {
        var roof = new SKPath();
        roof.AddPoly([new(x - halfWidth, foot), new(x, foot - tall), new(x + halfWidth, foot)]);
        return roof;
    }
}
