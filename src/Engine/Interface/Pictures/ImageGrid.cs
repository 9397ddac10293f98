/*
 * Cuts the rectangle and the sprite's texture area along the border into three columns and three
 * rows. Add finds the cuts and the tile size of each field, and AddTiles covers the field with
 * quads from its lower left corner. A stretched field is simply one tile as large as the field.
 */
using System.Numerics;

namespace Velmor.Engine;

/// <summary>Draws a sprite in nine fields: corners that keep their size, edges and a middle that are stretched or repeated.</summary>
static class ImageGrid
{
    /// <summary>More repetitions along one side than this are stretched: a tiny sprite on a huge surface is a mistake.</summary>
    const int MaxTiles = 256;

    internal static void Add(ShapePart to, Sprite sprite, Rect area, Color32 color, bool fillCenter, bool tiled)
    {
        var border = sprite.Border;
        // A rectangle smaller than the border shrinks it evenly.
        var fit = Vector2.Min(Vector2.One, area.Size / Vector2.Max(new(border.X + border.Z, border.Y + border.W), new(0.001f)));
        // Borders of 10 and 10 on a width of 10 give a fit of 0.5: both inner cuts fall on 5, and
        // the empty middle column is skipped below.
        Span<float> x = [area.X, area.X + border.X * fit.X, area.Max.X - border.Z * fit.X, area.Max.X];
        Span<float> y = [area.Y, area.Y + border.Y * fit.Y, area.Max.Y - border.W * fit.Y, area.Max.Y];
        var texture = sprite.TextureArea;
        var pixel = texture.Size / sprite.Area.Size;
        // The fit is left out here, so a shrunken border still shows all its pixels.
        Span<float> u = [texture.X, texture.X + border.X * pixel.X, texture.Max.X - border.Z * pixel.X, texture.Max.X];
        Span<float> v = [texture.Y, texture.Y + border.Y * pixel.Y, texture.Max.Y - border.W * pixel.Y, texture.Max.Y];
        var middle = sprite.Area.Size - new Vector2(border.X + border.Z, border.Y + border.W);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                if (!fillCenter && row == 1 && column == 1) continue;
                var (min, max) = (new Vector2(x[column], y[row]), new Vector2(x[column + 1], y[row + 1]));
                if (max.X <= min.X || max.Y <= min.Y) continue;
                var tile = new Vector2(tiled && column == 1 ? middle.X : max.X - min.X, tiled && row == 1 ? middle.Y : max.Y - min.Y);
                AddTiles(to, min, max, tile, new(u[column], v[row]), new(u[column + 1], v[row + 1]), color);
            }
        }
    }

    static void AddTiles(ShapePart to, Vector2 min, Vector2 max, Vector2 tile, Vector2 textureMin, Vector2 textureMax, Color32 color)
    {
        // A tile without size would keep the loop below from advancing.
        if (tile.X <= 0 || (max.X - min.X) / tile.X > MaxTiles) tile.X = max.X - min.X;
        if (tile.Y <= 0 || (max.Y - min.Y) / tile.Y > MaxTiles) tile.Y = max.Y - min.Y;
        for (var y = min.Y; y < max.Y - 0.001f; y += tile.Y)
        {
            for (var x = min.X; x < max.X - 0.001f; x += tile.X)
            {
                var end = Vector2.Min(new Vector2(x, y) + tile, max);
                // Tiles of 10 across 25 end with one that is 5 wide and shows 0.5 of the texture
                // instead of squeezing it.
                var shown = (end - new Vector2(x, y)) / tile;
                to.AddQuad(new(x, y), end, textureMin, textureMin + (textureMax - textureMin) * shown, color);
            }
        }
    }
}
