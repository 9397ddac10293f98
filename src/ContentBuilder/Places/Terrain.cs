using System.Numerics;

namespace Velmor.ContentBuilder.Places;

/// <summary>The land of a layout between its letters: soft borders, slopes and steep sides.</summary>
public sealed class Terrain(Layout layout)
{
    /// <summary>The ground at a point of the layout, and how near another one is (0 to 1).</summary>
    public (Ground Ground, float Edge) At(Vector2 point)
    {
        var (column, row, u, v) = Between(Warped(point));
        Span<float> shares = [(1 - u) * (1 - v), u * (1 - v), (1 - u) * v, u * v];
        Ground? best = null;
        var (most, rest) = (0f, 0f);
        for (var i = 0; i < 4; i++)
        {
            var ground = Corner(column, row, i);
            if (ReferenceEquals(ground, best)) continue;
            var share = 0f;
            for (var j = 0; j < 4; j++)
                if (ReferenceEquals(Corner(column, row, j), ground)) share += shares[j];
            if (share > most) (rest, most, best) = (most, share, ground);
            else rest = MathF.Max(rest, share);
        }
        return (best!, 1 - Math.Clamp((most - rest) * 2.5f, 0, 1));
    }

    public float HeightAt(Vector2 point)
    {
        var (column, row, u, v) = Between(Warped(point));
        var steep = IsSteep(column, row);
        (u, v) = (Ease(u, steep), Ease(v, steep));
        var top = Corner(column, row, 0).Height * (1 - u) + Corner(column, row, 1).Height * u;
        var bottom = Corner(column, row, 2).Height * (1 - u) + Corner(column, row, 3).Height * u;
        return top * (1 - v) + bottom * v;
    }

    /// <summary>The highest ground around a point: steep sides belong to it.</summary>
    public Ground HighestNear(Vector2 point)
    {
        var (column, row, _, _) = Between(Warped(point));
        var highest = Corner(column, row, 0);
        for (var i = 1; i < 4; i++)
            if (Corner(column, row, i).Height > highest.Height) highest = Corner(column, row, i);
        return highest;
    }

    bool IsSteep(int column, int row)
    {
        for (var i = 0; i < 4; i++)
            if (Corner(column, row, i).Steep) return true;
        return false;
    }

    Ground Corner(int column, int row, int i) => layout[column + (i & 1), row + (i >> 1)];

    /// <summary>Borders wander a little, so that nobody sees the letters.</summary>
    static Vector2 Warped(Vector2 p) => p + new Vector2(Noise.Soft(p / 17, 1) - 0.5f, Noise.Soft(p / 17, 2) - 0.5f) * 5;

    (int Column, int Row, float U, float V) Between(Vector2 point)
    {
        var p = (point - layout.Corner) / Layout.Cell - new Vector2(0.5f);
        var (column, row) = ((int)MathF.Floor(p.X), (int)MathF.Floor(p.Y));
        return (column, row, p.X - column, p.Y - row);
    }

    /// <summary>Where something steep is near, the whole way up is taken within half a letter.</summary>
    static float Ease(float t, bool steep)
    {
        if (!steep) return t;
        t = Math.Clamp((t - 0.5f) * 2.2f + 0.5f, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
