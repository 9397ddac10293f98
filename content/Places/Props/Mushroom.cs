/*
 * Builds a mushroom from a curved stem, a half-egg cap in a settable colour, pale gills beneath it
 * and five white spots.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A mushroom tall enough to stand under in the rain.</summary>
sealed class Mushroom : Prop
{
    [Setting] public Color32 Cap { get; set; } = Palette.Brick;

    public override float Shade => 9;

    public override Vector3 Flame => new(0, 15, 0);

    public override Shell Wall => Solid.Box(new(0, 10, 0), new(5, 40, 5));

    public override void Shape(Figure figure)
    {
        figure.Add(Rope((default, 3.4f), (new(0.6f, 9, 0), 2.2f), (new(0, 18, 0), 2.4f)).Above(0).Fine(1.6f), Palette.Cream);
        var cap = Egg(new(0, 17, 0), new(11, 8, 11)).Above(17, 1.2f);
        figure.Add(cap.Fine(1.9f), Cap);
        figure.Add(Spun(new(0, 16.2f, 0), 0.4f, (3, 0), (9.6f, 0.8f)).Fine(1.7f), Palette.Linen);
        foreach (var (x, z, r) in ((float, float, float)[])[(2, 6.4f, 2), (-5.4f, 3.6f, 1.6f), (6.6f, -1.4f, 1.7f), (-2.2f, -4.6f, 2.1f),
            (0.4f, 0.6f, 1.9f)])
        {
            // Finds the cap's surface above (x, z) from its half axes 11, 8 and 11. Spot (6.6,
            // -1.4) gives 17 + 8 * 0.79 = 23.3. Max keeps the root from turning into NaN for a
            // spot beyond the rim.
            var y = 17 + 8 * MathF.Sqrt(MathF.Max(0, 1 - (x * x + z * z) / 121));
            figure.Add(Egg(new(x, y - 0.2f, z), new(r, 0.9f, r)).Fine(0.9f), Palette.Snow);
        }
    }
}
