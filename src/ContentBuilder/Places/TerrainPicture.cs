/*
 * Bakes the look of the whole land into one picture, pixel by pixel. For each pixel Paint takes
 * the ground's own colour, lets Sided put a cliff's side over it, fades it toward the horizon near
 * the border and darkens it around props. Rows are painted in parallel: each writes only its own
 * pixels and otherwise reads what was gathered before.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>Paints the ground as seen from above, with the shade that things throw around their feet.</summary>
static class TerrainPicture
{
    const float LeastSlope = 0.9f;

    public static Picture Paint(Layout layout, Terrain terrain, int width)
    {
        var (corner, size) = layout.Seen;
        var scale = size.X / width;
        var height = (int)(size.Y / scale);
        var picture = new Picture(width, height) { Mipmaps = true };
        // Named props are left out because scripts can hide or move them, and a painted shade
        // would stay behind.
        var shades = layout.Props.Where(p => p.Shade > 0 && p.Up < 2 && p.Name.Length == 0)
            .Select(p => (p.At, Reach: p.Shade * p.Size)).ToArray();
        Parallel.For(0, height, y =>
        {
            // Sorts out props too far from this row; 1.6 must not be less than the cut-off for the
            // distance below.
            var near = shades.Where(s => MathF.Abs(s.At.Y - corner.Y - y * scale) < s.Reach * 1.6f).ToArray();
            for (var x = 0; x < width; x++)
            {
                var point = corner + new Vector2(x + 0.5f, y + 0.5f) * scale;
                var (ground, edge) = terrain.At(point);
                var color = ground.Painted(point, edge);
                if (edge > 0) color = Sided(color, terrain, point);
                color = Color.Lerp(Horizon.ColorOf(layout, ground), color, Smooth(layout.Seen.FromBorder(point) / 40));
                var light = 1f;
                foreach (var (at, reach) in near)
                {
                    var away = Vector2.Distance(at, point) / reach;
                    // Full shade, a factor of 0.66, reaches to 0.7 of the reach and fades out at
                    // 1.6. Shades multiply, so two full ones leave about 0.44.
                    if (away < 1.6f) light *= 1 - 0.34f * (1 - Smooth((away - 0.7f) / 0.9f));
                }
                picture.Pixels[y * width + x] = (Color32)new Color(color.R * MathF.Pow(light, 0.8f), color.G * light,
                    color.B * MathF.Pow(light, 0.9f));
            }
        });
        return picture;
    }

    /// <summary>Where the land drops off, its side shows instead of the ground on top.</summary>
    static Color Sided(Color color, Terrain terrain, Vector2 point)
    {
        const float e = 0.8f;
        var across = new Vector2(
            terrain.HeightAt(point + new Vector2(e, 0)) - terrain.HeightAt(point - new Vector2(e, 0)),
            terrain.HeightAt(point + new Vector2(0, e)) - terrain.HeightAt(point - new Vector2(0, e)));
        var slope = across.Length() / (2 * e);
        if (slope < LeastSlope) return color;
        var above = terrain.HighestNear(point);
        // The side starts to show at a slope of 0.9 and covers all from 1.4 on. A height
        // difference of 1.84 across 1.6 units is a slope of 1.15 and mixes both by half.
        return above.Steep ? Color.Lerp(color, above.Side(terrain.HeightAt(point)), Smooth((slope - LeastSlope) / 0.5f)) : color;
    }

    static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
