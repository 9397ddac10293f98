/*
 * Builds a bent post on a stone foot, with a glowing glass under a small cap at its end. Wall
 * covers the post alone, so the hanging glass does not block the way.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>A lamp whose glass hangs from a crook, lit at all hours.</summary>
sealed class Lamp : Prop
{
    public override float Shade => 5;

    /// <summary>
    /// This is the centre of the glass in Shape; move both together, or the flame leaves the lamp.
    /// </summary>
    public override Vector3 Flame => new(5.4f, 21, 0);

    public override Shell Wall => Solid.Box(new(0, 15, 0), new(2, 40, 2));

    public override void Shape(Figure figure)
    {
        figure.Add(Rope((default, 1), (new(0, 22, 0), 0.8f), (new(0.8f, 26, 0), 0.7f), (new(4, 27, 0), 0.7f), (new(5.4f, 25, 0), 0.6f))
            .Fine(0.9f), Palette.Bark);
        figure.Add(Spun(default, 0.4f, (2.6f, 0), (1.6f, 2)).Fine(1), Palette.Stone);
        figure.Part("obj").Add(Egg(new(5.4f, 21, 0), new(2.1f, 2.6f, 2.1f)).Fine(0.9f), Palette.Glow, Surface.Glow);
        figure.Add(Spun(new(5.4f, 23, 0), 0.3f, (2.4f, 0), (0.5f, 1.6f)).Fine(0.8f), Palette.Bark);
    }
}
