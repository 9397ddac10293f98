/*
 * Grows a tree whose trunk and crown lean by the same random amount, so that the crown stays over
 * the trunk. The numbers come from one run of Dice, and their order is part of the tree's look.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A round tree, its crown heaped up from balls.</summary>
sealed class Tree : Prop
{
    [Setting] public Color32 Leaves { get; set; } = Palette.Leaf;

    public override float Shade => 15;

    public override Shell Wall => Solid.Box(new(0, 20, 0), new(5, 60, 5));

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        var lean = new Vector3(dice.NextSingle() * 4 - 2, 0, dice.NextSingle() * 4 - 2);
        // The trunk takes 0.4 of the lean at height 9 and the whole of it at 20, which bends it.
        // The wide foot is blended in, then trimmed at the ground.
        figure.Add(Rope((default, 3), (lean * 0.4f + new Vector3(0, 9, 0), 2.1f), (lean + new Vector3(0, 20, 0), 1.8f))
            .With(Spun(default, 0.4f, (4.2f, 0), (2, 3)), 1.5f).Above(0).Fine(1.6f), Palette.Bark);
        var crown = Ball(lean + new Vector3(0, 29, 0), 11);
        for (var i = 0; i < 6; i++)
        {
            // The balls start 60 degrees apart and shift by less than 36, so neighbours keep
            // between 24 and 96 degrees and surround the crown without trading places.
            var (sin, cos) = MathF.SinCos((i + dice.NextSingle() * 0.6f) * MathF.Tau / 6);
            // The height is drawn before the radius, after the angle above: three draws a ball.
            crown = crown.With(Ball(lean + new Vector3(sin * 8, 24 + dice.NextSingle() * 8, cos * 8), 6 + dice.NextSingle() * 2), 1.6f);
        }
        // Multiplying by factors below 1 darkens Leaves for the underside; the full colour is
        // reached at 34.
        figure.Add(crown.Fine(3.4f), Paint.Rising((Color32)((Color)Leaves * new Color(0.78f, 0.82f, 0.9f)), 18, Leaves, 34));
    }
}
