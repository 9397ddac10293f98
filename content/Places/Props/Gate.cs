/*
 * Builds two clipped trees and hangs a sagging string with six flags between them. Knot gives the
 * points of the string, and each stretch carries one flag at its middle. Wall covers only the
 * trees, so the road stays open.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>Two clipped trees beside the road with a string of flags between them, low enough to look over.</summary>
sealed class Gate : Prop
{
    public override float Shade => 0;

    public override Shell Wall => new Shell().Add(Solid.Box(new(-21, 20, 0), new(7, 60, 7))).Add(Solid.Box(new(21, 20, 0), new(7, 60, 7)));

    public override void Shape(Figure figure)
    {
        foreach (var side in (float[])[-1, 1])
        {
            figure.Add(Rope((new(side * 21, 0, 0), 3.2f), (new(side * 20.4f, 8, 0), 2.1f), (new(side * 21, 15, 0), 1.8f)).Above(0)
                .Fine(1.7f), Palette.Bark);
            figure.Add(Ball(new(side * 21, 18.5f, 0), 5.6f).Fine(2), Paint.Rising(Palette.Pine, 13, Palette.Leaf, 23));
            figure.Add(Ball(new(side * 21, 25.5f, 0), 3.4f).Fine(1.6f), Paint.Rising(Palette.Pine, 21, Palette.Leaf, 28));
        }
        // There must be a colour for each of the six stretches, as the loop below indexes this
        // array by stretch.
        Color32[] colors = [Palette.Brick, Palette.Marigold, Palette.Teal, Palette.Cream, Palette.Rose, Palette.Dusk];
        for (var i = 0; i < 6; i++)
        {
            // Neighbouring stretches share a knot, so the string has no breaks; six stretches use
            // knots 0 to 6.
            var (from, to) = (Knot(i), Knot(i + 1));
            figure.Part("obj").Add(Solid.Beam(from, to, 0.5f, 0.5f, 0.1f), Palette.Bark);
            figure.Add(Cutout((from + to) / 2, 0.7f, 0.2f, new(-2.4f, 0), new(2.4f, 0), new(0, -4.4f)).Fine(1), colors[i]);
        }

        // The x runs from -16 to 16 while the height follows a parabola: 17.5 at knots 0 and 6,
        // and 17.5 - 3.4 = 14.1 at knot 3.
        static Vector3 Knot(int i) => new(-16 + i * 32 / 6f, 17.5f - 3.4f * (1 - (i - 3) * (i - 3) / 9f), 0);
    }
}
