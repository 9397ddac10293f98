/*
 * Builds six flowers at places and heights drawn from Dice, each a stem, a flat head in the Petals
 * colour and a gold middle.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Places;

sealed class Flowers : Prop
{
    [Setting] public Color32 Petals { get; set; } = Palette.Rose;

    public override float Shade => 0;

    public override void Shape(Figure figure)
    {
        var dice = Dice;
        for (var i = 0; i < 6; i++)
        {
            var foot = new Vector3(dice.NextSingle() * 10 - 5, 0, dice.NextSingle() * 10 - 5);
            var head = foot + new Vector3(0, 2.5f + dice.NextSingle() * 2, 0);
            figure.Part("obj").Add(Solid.Beam(foot, head, 0.4f, 0.4f, 0.1f), Palette.Leaf);
            figure.Part("obj").Add(Solid.Box(head, new(1.9f, 0.9f, 1.9f), 0.4f), Petals);
            // The middle reaches 0.8 above the head's centre and the petals only 0.45, so the gold
            // shows on top.
            figure.Part("obj").Add(Solid.Box(head + new Vector3(0, 0.5f, 0), new(0.8f, 0.6f, 0.8f), 0.2f), Palette.Gold);
        }
    }
}
