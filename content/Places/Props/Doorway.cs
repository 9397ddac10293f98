/*
 * Builds two leaning stones with glowing crystals and lays a mossy lintel across them. Wall is two
 * separate boxes, which leaves the way between them open.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>Two standing stones and a lintel; a <see cref="DoorLeaf"/> fits between them.</summary>
sealed class Doorway : Prop
{
    public override float Shade => 0;

    public override Shell Wall => new Shell().Add(Solid.Box(new(-15, 20, 0), new(9, 60, 10)))
        .Add(Solid.Box(new(15, 20, 0), new(9, 60, 10)));

    public override void Shape(Figure figure)
    {
        foreach (var side in (float[])[-1, 1])
        {
            // The turns change sign with side, so the stones mirror each other, and each pivots at
            // its own foot, which stays in place.
            figure.Add(Brick(new(side * 15, 13, 0), new(9, 32, 10), 2).Turned(0, side * 6, side * -2, new(side * 15, 0, 0)).Above(0)
                .Fine(2.2f), Paint.Rising(Palette.Slate, 0, Palette.Stone, 18));
            figure.Part("obj").Add(Egg(new(side * 15, 19, 5.4f), new(2, 2.8f, 0.8f)).Fine(0.9f), Palette.Crystal, Surface.Glow);
        }
        // Before its tilt the lintel starts at 27, level with the top of a DoorLeaf and 2 below
        // the stones' upper ends.
        figure.Add(Brick(new(0, 31, 0), new(44, 8, 12), 2.2f).Turned(0, 0, 2, new(0, 31, 0)).Fine(2.3f), Palette.Stone);
        figure.Add(Brick(new(-3, 35.6f, 0), new(32, 3, 11), 1.2f).Fine(2), Palette.Moss);
    }
}
