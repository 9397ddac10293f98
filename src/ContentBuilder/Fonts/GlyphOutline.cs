using System.Numerics;
using SkiaSharp;

namespace Velmor.ContentBuilder;

/// <summary>The outline of a letter as short straight lines, y upwards, in pixels.</summary>
sealed class GlyphOutline
{
    /// <summary>Lines that a curve becomes: at the size of the fields none is seen any more.</summary>
    const int CurveSteps = 8;

    readonly List<(Vector2 From, Vector2 To)> lines = [];

    GlyphOutline() { }

    internal IReadOnlyList<(Vector2 From, Vector2 To)> Lines => lines;

    internal Vector2 Min { get; private set; } = new(float.PositiveInfinity);

    internal Vector2 Max { get; private set; } = new(float.NegativeInfinity);

    /// <param name="path">Skia's letters and signs have y downwards.</param>
    internal static GlyphOutline Of(SKPath? path)
    {
        var outline = new GlyphOutline();
        if (path is null || path.IsEmpty) return outline;
        // Letters may be made of overlapping strokes, whose inner edges are no edges of the letter.
        using var joined = path.Simplify() ?? new SKPath(path);
        using var parts = joined.CreateRawIterator();
        var points = new SKPoint[4];
        var (start, at) = (Vector2.Zero, Vector2.Zero);
        for (var verb = parts.Next(points); verb != SKPathVerb.Done; verb = parts.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    start = at = Point(points[0]);
                    break;
                case SKPathVerb.Line:
                    outline.Add(ref at, Point(points[1]));
                    break;
                case SKPathVerb.Close:
                    outline.Add(ref at, start);
                    break;
                case SKPathVerb.Quad or SKPathVerb.Conic:
                    outline.AddArc(ref at, Point(points[1]), Point(points[2]), verb == SKPathVerb.Conic ? parts.ConicWeight() : 1f);
                    break;
                case SKPathVerb.Cubic:
                    outline.AddCurve(ref at, Point(points[1]), Point(points[2]), Point(points[3]));
                    break;
            }
        }
        return outline;
    }

    /// <summary>A curve with one control point; its weight makes it a part of a circle or another cone section.</summary>
    void AddArc(ref Vector2 at, Vector2 b, Vector2 c, float weight)
    {
        var a = at;
        for (var i = 1; i <= CurveSteps; i++)
        {
            var t = i / (float)CurveSteps;
            var u = 1f - t;
            var pull = 2 * u * t * weight;
            Add(ref at, (u * u * a + pull * b + t * t * c) / (u * u + pull + t * t));
        }
    }

    void AddCurve(ref Vector2 at, Vector2 b, Vector2 c, Vector2 d)
    {
        var a = at;
        for (var i = 1; i <= CurveSteps; i++)
        {
            var t = i / (float)CurveSteps;
            var u = 1f - t;
            Add(ref at, u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d);
        }
    }

    void Add(ref Vector2 at, Vector2 to)
    {
        if (at != to) lines.Add((at, to));
        Min = Vector2.Min(Min, Vector2.Min(at, to));
        Max = Vector2.Max(Max, Vector2.Max(at, to));
        at = to;
    }

    static Vector2 Point(SKPoint p) => new(p.X, -p.Y);
}
