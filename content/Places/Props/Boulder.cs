/*
 * Builds a boulder from two blocks melted together, turned by chance so that boulders can differ.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

sealed class Boulder : Prop
{
    public override float Shade => 10;

    public override Shell Wall => Solid.Box(new(0, 5, 0), new(13, 20, 11));

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        // Each block turns about its own middle. The first reaches below the ground, and Above(0)
        // cuts that off.
        var rock = Brick(new(0, 4, 0), new(13, 11, 11), 2.4f).Turned(dice.NextSingle() * 20, dice.NextSingle() * 90, 14, new(0, 4, 0))
            .With(Brick(new(5, 2, 3), new(8, 7, 8), 1.8f).Turned(0, 40, -12, new(5, 2, 3)), 0.6f);
        figure.Add(rock.Above(0).Fine(1.9f), Paint.Rising(Palette.Slate, 0, Palette.Stone, 8));
    }
}
