/*
 * Builds a campfire as two props: Campfire lays stones and logs on circles worked out by Around,
 * and CampfireFlame adds the glowing fire. Each is shaped about its own origin, so they fit
 * together only when placed at the same point and size.
 */
using System.Numerics;
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

/// <summary>Logs in a ring of stones. A <see cref="CampfireFlame"/> belongs at the same point.</summary>
sealed class Campfire : Prop
{
    const int Stones = 9;
    const int Logs = 5;

    public override void Shape(Figure figure)
    {
        for (var i = 0; i < Stones; i++) figure.Add(Egg(Around(i, Stones, 5.2f), new(1.6f, 1.4f, 1.6f)).Above(0).Fine(0.7f), Palette.Slate);
        // Each log runs from radius 3.6 near the ground to radius 0.9 at height 3 on the same
        // bearing, so the logs lean together.
        for (var i = 0; i < Logs; i++)
            figure.Add(Limb(Around(i, Logs, 3.6f), Around(i, Logs, 0.9f) with { Y = 3 }, 0.8f, 0.6f).Fine(0.5f), Palette.Bark);
    }

    /// <summary>
    /// Spreads count points evenly on a circle 0.4 above the ground, from +Z towards +X. Place 1 of
    /// 4 at radius 2 gives (2, 0.4, 0).
    /// </summary>
    static Vector3 Around(int place, int count, float radius)
    {
        var (sin, cos) = MathF.SinCos(place * MathF.Tau / count);
        return new(sin * radius, 0.4f, cos * radius);
    }
}

/// <summary>Three tongues of fire. Give them a name, so that they can flicker.</summary>
sealed class CampfireFlame : Prop
{
    public override float Shade => 0;

    public override Vector3 Flame => new(0, 9, 4);

    public override void Shape(Figure figure)
    {
        var flame = Egg(new(0, 3.4f, 0), new(2.4f, 2.4f, 2.4f))
            .With(Limb(new(0, 4, 0), new(0.4f, 9.4f, 0), 1.7f, 0.2f), 0.6f)
            .With(Limb(new(1.2f, 3.6f, 0), new(2.3f, 6.8f, 0), 1, 0.2f).Twice(), 0.4f);
        figure.Part("obj").Add(flame.Fine(0.4f), Paint.Rising(Palette.Spark, 2.5f, Palette.Ember, 7.5f), Surface.Glow);
    }
}
