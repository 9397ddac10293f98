using System.Numerics;

namespace Velmor.ContentBuilder;

/// <summary>
/// A letter as a small grey picture: 128 on its edge, brighter inside, darker outside, and plain where the edge is farther
/// away than the spread.
/// </summary>
sealed class DistanceField
{
    readonly float[] distances;

    DistanceField(int x, int y, int width, int height)
    {
        (X, Y, Width, Height) = (x, y, width, height);
        distances = new float[width * height];
        Array.Fill(distances, float.PositiveInfinity);
    }

    /// <summary>From the pen to the lower left corner.</summary>
    internal int X { get; }

    internal int Y { get; }

    internal int Width { get; }

    internal int Height { get; }

    internal static DistanceField? Of(GlyphOutline outline, int spread)
    {
        if (outline.Lines.Count == 0) return null;
        var (x, y) = ((int)MathF.Floor(outline.Min.X) - spread, (int)MathF.Floor(outline.Min.Y) - spread);
        var field = new DistanceField(x, y, (int)MathF.Ceiling(outline.Max.X) + spread - x, (int)MathF.Ceiling(outline.Max.Y) + spread - y);
        foreach (var (from, to) in outline.Lines) field.Reach(from, to, spread);
        field.FindInside(outline);
        for (var i = 0; i < field.distances.Length; i++) field.distances[i] = Math.Clamp(field.distances[i] / spread, -1f, 1f);
        return field;
    }

    /// <summary>The picture's value, rows counted from the top.</summary>
    internal byte this[int x, int rowFromTop] =>
        (byte)MathF.Round(127.5f - 127.5f * distances[(Height - 1 - rowFromTop) * Width + x]);

    void Reach(Vector2 from, Vector2 to, int spread)
    {
        var (low, high) = (Vector2.Min(from, to) - new Vector2(spread), Vector2.Max(from, to) + new Vector2(spread));
        var way = to - from;
        var length = way.LengthSquared();
        for (var row = Math.Max(0, (int)low.Y - Y); row < Math.Min(Height, (int)high.Y - Y + 1); row++)
        {
            for (var column = Math.Max(0, (int)low.X - X); column < Math.Min(Width, (int)high.X - X + 1); column++)
            {
                var pixel = Center(column, row);
                var nearest = from + way * Math.Clamp(Vector2.Dot(pixel - from, way) / length, 0f, 1f);
                ref var distance = ref distances[row * Width + column];
                distance = MathF.Min(distance, Vector2.Distance(pixel, nearest));
            }
        }
    }

    /// <summary>
    /// Turns the distances inside the letter negative: from there the outline is crossed an odd number of times on the way left.
    /// </summary>
    void FindInside(GlyphOutline outline)
    {
        var crossings = new List<float>();
        for (var row = 0; row < Height; row++)
        {
            var y = Center(0, row).Y;
            crossings.Clear();
            foreach (var (from, to) in outline.Lines)
                if (from.Y <= y != to.Y <= y) crossings.Add(from.X + (y - from.Y) / (to.Y - from.Y) * (to.X - from.X));
            crossings.Sort();
            var passed = 0;
            for (var column = 0; column < Width; column++)
            {
                while (passed < crossings.Count && crossings[passed] <= Center(column, row).X) passed++;
                if (passed % 2 == 1) distances[row * Width + column] *= -1f;
            }
        }
    }

    Vector2 Center(int column, int row) => new(X + column + 0.5f, Y + row + 0.5f);
}
