/*
 * Builds a broken shell on the map with a glowing beam inside and two small groups of crystals
 * beside it.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>The comet's shell in the sea, broken open at the top.</summary>
sealed class FallenComet : Landmark
{
    public override void Shape(Figure figure)
    {
        // A ball of radius 14, set higher and further back, hollows the one of radius 17 and opens
        // its top; the two bricks then cut notches.
        var shell = Ball(new(0, 6, 0), 17).Without(Ball(new(0, 16, -7), 14), 0.8f)
            .Without(Brick(new(6, 20, 10), new(4, 18, 16), 0.4f)).Without(Brick(new(-12, 17, 3), new(14, 14, 3), 0.4f));
        figure.Add(shell.Above(-2).Fine(1.8f), Paint.Rising(Palette.Dusk, 0, Palette.Frost, 20));
        figure.Part("obj").Add(Solid.Beam(new Vector3(0, 2, -2), new Vector3(2, 24, -3), 5, 5, 2.3f), Palette.Crystal, Surface.Glow);
        Put(figure, new Crystals(), -17, -9, 0.7f);
        Put(figure, new Crystals { At = new(5, 2), Tint = Palette.Mist }, 16, -11, 0.55f);
    }
}
