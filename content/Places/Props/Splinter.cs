/*
 * Builds a glowing shard from a long beam and a smaller one beside it, both sharing one paint that
 * blends from Tint up to Snow.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Places;

/// <summary>A piece of the comet that hangs in the air; lift it with <c>Up</c>.</summary>
sealed class Splinter : Prop
{
    [Setting] public Color32 Tint { get; set; } = Palette.Crystal;

    public override float Shade => 0;

    public override void Shape(Figure figure)
    {
        // The beam runs from -lean to lean, so it is centred on the prop's place and reaches from
        // -5 to 5 in height.
        var lean = new Vector3(Dice.NextSingle() * 3 - 1.5f, 5, 1);
        var paint = Paint.Rising(Tint, -3, Palette.Snow, 7);
        figure.Part("obj").Add(Solid.Beam(-lean, lean, 2.6f, 2.6f, 1.2f), paint, Surface.Glow);
        figure.Part("obj").Add(Solid.Beam(new(2, -2, 0), new(4, 2.5f, -1), 1.5f, 1.5f, 0.7f), paint, Surface.Glow);
    }
}
