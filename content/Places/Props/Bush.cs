/*
 * Builds a bush by blending four smaller balls, placed by Dice, into one central ball, then dots
 * it with berries in a settable colour.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

sealed class Bush : Prop
{
    [Setting] public Color32 Berries { get; set; } = Palette.Rose;

    public override float Shade => 8;

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        var bush = Ball(new(0, 4, 0), 5);
        for (var i = 0; i < 4; i++)
            bush = bush.With(Ball(new(dice.NextSingle() * 9 - 4.5f, 3 + dice.NextSingle() * 2, dice.NextSingle() * 8 - 4), 3.4f), 1);
        figure.Add(bush.Above(0).Fine(2.1f), Paint.Rising(Palette.Pine, 0, Palette.Leaf, 8));
        for (var i = 0; i < 5; i++)
        {
            // Steps of 1.3 radians spread the five berries over 5.2 of the 6.28 in a full turn,
            // and i % 3 sets them at heights 7.2, 6.2, 5.2, 7.2 and 6.2.
            var (sin, cos) = MathF.SinCos(i * 1.3f);
            figure.Add(Ball(new(sin * 3.4f, 7.2f - i % 3, cos * 3.4f), 0.8f).Fine(0.7f), Berries);
        }
    }
}
