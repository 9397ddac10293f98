using SkiaSharp;

namespace Velmor.ContentBuilder;

/// <summary>
/// Signs that texts and keyboards use and many fonts lack. They are drawn on a square of 100 units, y downwards, whose lower
/// edge lies 12 units below the baseline.
/// </summary>
static class DrawnSigns
{
    /// <summary>Fonts have these dots on the baseline. Japanese wants them in the middle of a full square.</summary>
    internal const int Dots = '…';

    const float Below = 12f;
    const float Stroke = 8f;

    static readonly Dictionary<int, (string Path, float StrokeWidth, float Width)> Signs = new()
    {
        [Dots] = ("M24 50 A7 7 0 1 1 24 49.9 Z M57 50 A7 7 0 1 1 57 49.9 Z M90 50 A7 7 0 1 1 90 49.9 Z", 0, 100),
        ['★'] = (Star, 0, 100),
        ['☆'] = (Star, 5, 100),
        ['●'] = (Circle, 0, 100),
        ['○'] = (Circle, Stroke, 100),
        ['◆'] = ("M50 14 L86 50 L50 86 L14 50 Z", 0, 100),
        ['□'] = ("M16 16 H84 V84 H16 Z", Stroke, 100),
        ['→'] = ("M12 50 H86 M62 26 L86 50 L62 74", Stroke, 100),
        ['←'] = ("M88 50 H14 M38 26 L14 50 L38 74", Stroke, 100),
        ['↑'] = ("M50 88 V14 M26 38 L50 14 L74 38", Stroke, 100),
        ['↓'] = ("M50 12 V86 M26 62 L50 86 L74 62", Stroke, 100),
        ['♪'] = ("M40 76 A8 6 0 1 1 40 75.9 M42 74 V14 C44 30 70 30 66 54", Stroke, 100),
        ['゛'] = ("M14 18 L22 36 M32 11 L40 29", Stroke, 100),
        ['゜'] = ("M33 22 A10 10 0 1 1 33 21.9 Z", Stroke, 100),
        ['ﾞ'] = ("M12 18 L19 36 M29 11 L36 29", Stroke, 50),
        ['ﾟ'] = ("M32 22 A10 10 0 1 1 32 21.9 Z", Stroke, 50),
    };

    const string Star = "M50 8 L62 37 L93 39 L69 59 L77 90 L50 73 L23 90 L31 59 L7 39 L38 37 Z";
    const string Circle = "M88 50 A38 38 0 1 1 88 49.9 Z";

    /// <summary>The sign's shape and advance for a font of this size, or null.</summary>
    internal static (SKPath Path, float Advance)? Find(int code, float size)
    {
        if (!Signs.TryGetValue(code, out var sign)) return null;
        var path = SKPath.ParseSvgPathData(sign.Path);
        if (sign.StrokeWidth > 0)
        {
            using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = sign.StrokeWidth };
            pen.StrokeCap = SKStrokeCap.Round;
            pen.StrokeJoin = SKStrokeJoin.Round;
            path = pen.GetFillPath(path)!;
        }
        var scale = size / 100f;
        path.Transform(SKMatrix.CreateScaleTranslation(scale, scale, 0, (Below - 100f) * scale));
        return (path, sign.Width * scale);
    }
}
