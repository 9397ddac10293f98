/*
 * Builds a fir from a short trunk and four hollow-looking tiers that shrink towards the top.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A fir like a stack of hats.</summary>
sealed class Fir : Prop
{
    public override float Shade => 11;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(5, 60, 5));

    public override void Shape(Figure figure)
    {
        figure.Add(Limb(default, new(0, 12, 0), 2.2f, 1.8f).Above(0).Fine(1.5f), Palette.Bark);
        // Tiers are 13 high but start only 8.5 apart, at 8, 16.5, 25 and 33.5, so each covers the
        // tip of the one below by 4.5.
        for (var i = 0; i < 4; i++)
            figure.Add(Spun(new(0, 8 + i * 8.5f, 0), 0.9f, (11 - i * 2.5f, 0), (8.5f - i * 2.2f, 3.2f), (0.5f, 13)).Fine(3.1f),
                Paint.Rising(Palette.Pine, 8 + i * 8.5f, Palette.Leaf, 26 + i * 8.5f));
    }
}
