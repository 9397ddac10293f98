using System.Numerics;
using Velmor.Engine;

namespace Velmor.ContentBuilder.Places;

/// <summary>Paints the ground as seen from above, with the shade that things throw around their feet.</summary>
static class TerrainPicture
{
    public static Picture Paint(Layout layout, Terrain terrain, int width)
    {
        var scale = layout.Size.X / width;
        var height = (int)(layout.Size.Y / scale);
        var picture = new Picture(width, height) { Mipmaps = true };
        var shades = layout.Props.Where(p => p.Shade > 0 && p.Up < 2).Select(p => (p.At, Reach: p.Shade * p.Size)).ToArray();
        Parallel.For(0, height, y =>
        {
            var near = shades.Where(s => MathF.Abs(s.At.Y - layout.Corner.Y - y * scale) < s.Reach * 1.6f).ToArray();
            for (var x = 0; x < width; x++)
            {
                var point = layout.Corner + new Vector2(x + 0.5f, y + 0.5f) * scale;
                var (ground, edge) = terrain.At(point);
                var color = ground.At(point, edge);
                var light = 1f;
                foreach (var (at, reach) in near)
                {
                    var away = Vector2.Distance(at, point) / reach;
                    if (away < 1.6f) light *= 1 - 0.34f * (1 - Smooth((away - 0.7f) / 0.9f));
                }
                picture.Pixels[y * width + x] = (Color32)new Color(color.R * MathF.Pow(light, 0.8f), color.G * light, color.B * MathF.Pow(light, 0.9f));
            }
        });
        return picture;
    }

    static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
