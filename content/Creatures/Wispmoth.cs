/*
 * Builds a small lamp-bellied moth in two colourings, which differ only in the dark and pale
 * passed to the constructor. Shape makes the bones from a Flyer plan, models body, glowing belly
 * and head, and calls Wing for either side. Clips come straight from the plan. Eyes, glow and wing
 * spots keep fixed colours, so they have to stand out against both pairs.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>A moth that grew tired of looking for lamps and became one.</summary>
sealed class Wispmoth(Color32 dark, Color32 pale) : Model
{
    [Bundle("m003"), Bundle("m003_anim")]
    static void Make(BundleMaker bundle) => new Wispmoth(Palette.Dusk, Palette.Mist).Pack(bundle);

    [Bundle("m009"), Bundle("m009_anim")]
    static void MakeSinged(BundleMaker bundle) => new Wispmoth(Palette.Brick, Palette.Marigold).Pack(bundle);

    public override Figure Shape()
    {
        var plan = new Flyer { Height = 9, Body = 1.6f, Wing = 5.6f };
        var figure = new Figure { Tag = "Enemy" };
        plan.Build(figure.Bones);
        figure.Add(Egg(new(0, 10, 0), new(1.75f, 1.7f, 1.6f)).With(Ring(new(0, 11, 0.1f), 1.05f, 0.75f), 0.4f), Palette.Cream, "chest1");
        var belly = Egg(new(0, 7.4f, -0.3f), new(1.5f, 2.1f, 1.5f));
        figure.Part("obj").Add(belly, Paint.Rising(Palette.Ember, 5.4f, Palette.Glow, 7.6f), Surface.Glow, "root", "tail1");
        // The belly is shared between root and tail1, but a hoop goes to one bone only: the lower
        // to the tail, the upper to the root. They therefore move apart as the tail bends.
        figure.Add(belly.Band(6.3f, 6.9f, 0.14f), dark, "tail1");
        figure.Add(belly.Band(7.8f, 8.4f, 0.14f), dark, "root");
        var head = Egg(new(0, 12.6f, 0.4f), new(1.8f, 1.6f, 1.6f));
        figure.Add(head, dark, "head");
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            figure.Add(Egg(new(side * 0.95f, 12.8f, 1.65f), new(0.68f, 0.8f, 0.5f)).Fine(0.3f), Palette.Spark, "head");
            // Ends at 2.24, just in front of the eye's 2.15, so the pupil is not swallowed.
            figure.Add(Egg(new(side * 0.85f, 12.7f, 2.08f), new(0.26f, 0.4f, 0.16f)).Fine(0.18f), Palette.Ink, "head");
            var feather = Rope((new(side * 0.7f, 13.8f, 0.6f), 0.2f), (new(side * 1.7f, 15.4f, 1), 0.34f),
                (new(side * 2.9f, 16.2f, 0.9f), 0.42f), (new(side * 4, 16, 0.6f), 0.25f));
            figure.Add(feather.Fine(0.32f), Palette.Linen, "head");
            Wing(figure, letter, side);
        }
        figure.Clips = [.. plan.Clips(figure.Bones)];
        return figure;
    }

    void Wing(Figure figure, string letter, float side)
    {
        // Both outlines are measured from the wing's root and drawn for positive x. They overlap
        // close to the body, where the blend joins them into one wing.
        Vector2[] upper = [new(0.8f, 0), new(2.4f, 2.6f), new(5.6f, 4.4f), new(7.4f, 3.6f), new(6.8f, 1.2f), new(4.2f, -0.8f)];
        Vector2[] lower = [new(0.8f, -0.2f), new(4, -0.9f), new(5.4f, -2.4f), new(4.6f, -4.4f), new(2.8f, -4.6f), new(1.4f, -2.6f)];
        var wing = Cutout(default, 0.76f, 0.38f, [.. upper.Select(Flip)]).With(Cutout(default, 0.72f, 0.36f, [.. lower.Select(Flip)]),
            0.3f).Moved(0, 10.2f, -0.8f).Fine(0.38f);
        var paint = Paint.Rising(pale, 6.5f, dark, 12);
        // Spots are placed in the model's space, after the wing has been moved up by 10.2. The one
        // at 12.6 therefore lies 2.4 above the root, on the upper wing, and the one at 7.2 lies 3
        // below it, on the lower.
        figure.Add(wing, paint.Spotted(Palette.Spark, new(side * 5.2f, 12.6f, -0.8f), 1)
            .Spotted(Palette.Ember, new(side * 3.6f, 7.2f, -0.8f), 0.75f), letter + "_wing");

        // Mirrors an outline for the other side by changing the sign of x, and leaves the height
        // as it is.
        Vector2 Flip(Vector2 p) => new(p.X * side, p.Y);
    }
}
