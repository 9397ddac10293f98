using System.Numerics;

namespace Velmor.ContentBuilder.Places;

/// <summary>Soft chance that depends on the place alone.</summary>
public static class Noise
{
    /// <summary>A number from 0 to 1 for a cell of a grid.</summary>
    public static float Cell(int x, int y, int salt = 0)
    {
        var h = unchecked((uint)(x * 374761393 + y * 668265263 + salt * 1442695041));
        h = (h ^ h >> 13) * 1274126177;
        return ((h ^ h >> 16) & 0xFFFF) / 65535f;
    }

    /// <summary>Hills and hollows from 0 to 1, one wide on average.</summary>
    public static float Soft(Vector2 p, int salt = 0)
    {
        var (x, y) = ((int)MathF.Floor(p.X), (int)MathF.Floor(p.Y));
        var (u, v) = (p.X - x, p.Y - y);
        (u, v) = (u * u * (3 - 2 * u), v * v * (3 - 2 * v));
        var top = Cell(x, y, salt) * (1 - u) + Cell(x + 1, y, salt) * u;
        var bottom = Cell(x, y + 1, salt) * (1 - u) + Cell(x + 1, y + 1, salt) * u;
        return top * (1 - v) + bottom * v;
    }

    /// <summary>
    /// Stones in a field: which one a point lies on (a number from 0 to 1 of its own) and how far it is from its rim, 0 to
    /// about 0.5. Stones are one wide on average.
    /// </summary>
    public static (float Own, float FromRim) Stones(Vector2 p, int salt = 0)
    {
        var (x, y) = ((int)MathF.Floor(p.X), (int)MathF.Floor(p.Y));
        var (first, second, own) = (9f, 9f, 0f);
        for (var j = -1; j <= 1; j++)
        for (var i = -1; i <= 1; i++)
        {
            var middle = new Vector2(x + i + 0.2f + 0.6f * Cell(x + i, y + j, salt), y + j + 0.2f + 0.6f * Cell(x + i, y + j, salt + 1));
            var away = Vector2.Distance(p, middle);
            if (away < first) (second, first, own) = (first, away, Cell(x + i, y + j, salt + 2));
            else second = MathF.Min(second, away);
        }
        return (own, (second - first) / 2);
    }
}
