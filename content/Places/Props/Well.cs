/*
 * Builds a roofed well around one upright axis: a hollowed stone ring, water, two posts with a
 * crossbeam, a roof, and a bucket on its rope. Heights are chosen so that each piece ends inside
 * the next, which matters when one of them is changed.
 */
using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Places;

sealed class Well : Prop
{
    public override float Shade => 14;

    public override Shell Wall => Solid.Box(new(0, 5, 0), new(18, 24, 18));

    public override void Shape(Figure figure)
    {
        // The inner shape is taken away from height 3 upwards, so the ring keeps a solid bottom
        // beneath the water.
        var ring = Spun(default, 0.8f, (10, 0), (9.4f, 8.6f)).Without(Spun(default, 0.2f, (6.8f, 3), (6.8f, 14)));
        figure.Add(ring.Fine(1.7f),
            new Paint(p => Color.Lerp(Palette.Stone, Palette.Slate, Noise.Stones(new(MathF.Atan2(p.X, p.Z) * 2.6f, p.Y / 3.4f), 3)
            .Own * 0.5f)));
        // The water is a square slab whose corners, 7.8 from the middle, disappear into the stone
        // that begins at 6.8.
        figure.Part("obj").Add(Solid.Box(new(0, 4.6f, 0), new(11, 1, 11)), Palette.Water);
        foreach (var side in (float[])[-1, 1]) figure.Part("obj").Add(Solid.Box(new(side * 8.4f, 14, 0), new(2, 22, 2.2f), 0.5f),
            Palette.Bark);
        figure.Part("obj").Add(Solid.Beam(new(-9.5f, 18, 0), new(9.5f, 18, 0), 1.6f, 1.6f, 0.5f), Palette.Leather);
        // The six points go along the roof's upper edge and back along its lower one, which makes
        // a bent sheet rather than a solid gable.
        figure.Add(Cutout(default, 15, 1, new(-12, 23), new(0, 32), new(12, 23), new(11.5f, 21.4f), new(0, 29), new(-11.5f, 21.4f))
            .Turned(0, 0, 0).Fine(1.8f), Palette.Brick);
        figure.Add(Spun(new(0, 10.5f, 1), 0.3f, (1.7f, 0), (2.1f, 3.2f)).Fine(0.8f), Palette.Leather);
        figure.Part("obj").Add(Solid.Beam(new(0, 13, 1), new(0, 18, 0.4f), 0.4f, 0.4f, 0.1f), Palette.Linen);
    }
}
