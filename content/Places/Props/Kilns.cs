/*
 * Builds three kilns of different sizes, each with a flame on top, and puts a small wall of fire
 * behind them.
 */
using System.Numerics;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>The lime burners' island: three kilns that nobody has put out.</summary>
sealed class Kilns : Landmark
{
    public override void Shape(Figure figure)
    {
        // One size scales a kiln's radii, height and flame together: 0.7 gives a body 10.5 high
        // and a flame from 11.2 to 15.4.
        foreach (var (x, z, size) in ((float, float, float)[])[(0, 3, 1), (-13, -4, 0.7f), (12, -6, 0.6f)])
        {
            var foot = new Vector3(x, 0, z);
            figure.Add(Spun(foot, 0.6f, (8 * size, 0), (7 * size, 7 * size), (3.4f * size, 15 * size)).Fine(1.4f),
                Paint.Rising(Palette.Brick, 0, Palette.Coal, 15 * size));
            var top = foot with { Y = 16 * size };
            figure.Part("obj").Add(Limb(top, top + new Vector3(1, 6 * size, 0), 2.8f * size, 0.3f).Fine(0.8f), Palette.Ember, Surface.Glow);
        }
        Put(figure, new FireWall(), 0, -11, 0.35f);
    }
}
