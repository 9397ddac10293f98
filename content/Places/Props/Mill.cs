/*
 * Builds a windmill as two props. Mill is the fixed tower with its axle, and Sails is the part
 * that turns. Sails is shaped about its own origin, so a spin goes round the hub, and it has to be
 * placed at the end of the axle.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>The tower of a windmill. Its <see cref="Sails"/> belong 13 before it and 36 up.</summary>
sealed class Mill : Prop
{
    public override float Shade => 18;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(24, 60, 24));

    public override void Shape(Figure figure)
    {
        figure.Add(Spun(default, 0.8f, (13, 0), (9.5f, 36)).Fine(2.4f), Palette.Cream);
        figure.Add(Spun(default, 0.6f, (13.6f, 0), (13.2f, 5)).Fine(2), Palette.Stone);
        // The roof starts 1 below the tower's top and is 11.5 wide there against about 9.5, which
        // closes the joint and gives it eaves.
        figure.Add(Spun(default, 0.8f, (11.5f, 35), (8, 43), (1, 49)).Fine(2), Palette.Brick);
        figure.Part("obj").Add(Solid.Box(new(0, 8, 12.4f), new(8, 16, 3), 0.6f), Palette.Bark);
        figure.Part("obj").Add(Solid.Beam(new(0, 36, 6), new(0, 36, 13), 2, 2, 0.5f), Palette.Bark);
    }
}

/// <summary>Four sails around a hub. Give them a name and a spin.</summary>
sealed class Sails : Prop
{
    public override float Shade => 0;

    public override void Shape(Figure figure)
    {
        figure.Add(Ball(new(0, 0, 1), 2.2f).Fine(1), Palette.Iron);
        // Each sail is made upright and then turned about the origin, so the cloth lies on the
        // same side of its spar all the way round.
        foreach (var angle in (float[])[0, 90, 180, 270])
        {
            figure.Part("obj").Add(Solid.Box(new(0, 11, 1), new(1.2f, 22, 1.2f)).Turned(0, 0, angle), Palette.Bark);
            figure.Part("obj").Add(Solid.Box(new(3.4f, 14, 1), new(6, 15, 0.6f), 0.2f).Turned(0, 0, angle), Palette.Linen);
        }
    }
}
