/*
 * Builds one hooded, long-eared creature at two scales: size 3 as a boss and size 1 as an ordinary
 * enemy. Shape lays down the skeleton through a Hopper plan, hangs clay on its bones by name, and
 * records the clips last, against the finished bones. Positions pass through At, which scales
 * them, while radii and fineness are multiplied by size where they are written. The isItself flag
 * picks tag and colours, and decides whether the inner lights of Voices are added.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>
/// The cold that travelled in the comet's tail: all ears, and no mouth. The small ones are what it leaves of a voice.
/// </summary>
sealed class Hush(float size, bool isItself) : Model
{
    [Bundle("m022"), Bundle("m022_anim")]
    static void Make(BundleMaker bundle) => new Hush(3, isItself: true).Pack(bundle);

    [Bundle("m012"), Bundle("m012_anim")]
    static void MakeEcho(BundleMaker bundle) => new Hush(1, isItself: false).Pack(bundle);

    public override Figure Shape()
    {
        var plan = new Hopper { Middle = 5 * size, Top = 11 * size, Speed = 36, Leap = 2 };
        var figure = new Figure { Cell = 0.45f + size / 4, Tag = isItself ? "Boss" : "Enemy" };
        plan.Build(figure.Bones);

        // The lower end has its middle at height 1 and a radius of 4, so it bulges to 3 below the
        // ground, times size. The cut at height 0 further down turns that bulge into a flat hem.
        var cloak = Limb(At(0, 1, 0), At(0, 8.4f, 0.3f), 4 * size, 2.7f * size);
        for (var fold = 0; fold < 7; fold++)
        {
            var (sin, cos) = MathF.SinCos(fold * MathF.Tau / 7);
            cloak = cloak.With(Limb(At(sin * 2.6f, 4, cos * 2.6f), At(sin * 5, 0.2f, cos * 5), 1.2f * size, 0.6f * size), 0.6f * size);
        }
        var cloth = Paint.Rising(Palette.Frost, 0.4f * size, isItself ? Palette.Deep : Palette.Dusk, 5 * size);
        figure.Add(cloak.Above(0, 0.3f), cloth, "root", "chest1", "head");
        figure.Add(Ring(At(0, 6.2f, 0.2f), 3 * size, 0.8f * size).Fine(0.35f * size), Palette.Frost, "head");
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            var eye = Egg(default, At(0.75f, 0.34f, 0.3f)).Turned(0, 0, side * 20).Moved(side * 1.1f * size, 8.8f * size, 2.75f * size);
            figure.Part("obj").Add(eye.Fine(0.15f * size), Palette.Crystal, Surface.Glow, "head");
            Ear(figure, letter, side);
        }
        if (isItself) Voices(figure);

        // Squashes the whole body to 0.04 of its height and widens it to about 1.3, so that it
        // lies like a puddle. It goes through the root, which carries the rest along.
        var sunk = Clips.Record(
            figure.Bones, "disguise", 0.6f, true, (p, t) => p.Stretch("root", 1.3f + 0.1f * Course.Wave(t), 0.04f, 1.3f));
        figure.Clips = [.. plan.Clips(figure.Bones), sunk];
        return figure;
    }

    Vector3 At(float x, float y, float z) => new Vector3(x, y, z) * size;

    void Ear(Figure figure, string letter, float side)
    {
        figure.Bones.Add(letter + "_ear", "head", At(side * 2, 9.4f, 0), At(side * 7, 13, 0), swing: Swing.Ear);
        figure.Add(Placed(Egg(At(0, 3, 0), At(2, 3.6f, 0.6f))), isItself ? Palette.Deep : Palette.Dusk, letter + "_ear");
        figure.Part("obj").Add(Placed(Egg(At(0, 3.1f, 0.4f), At(1.3f, 2.7f, 0.4f))), Palette.Mist, Surface.Glow, letter + "_ear");

        // The ear is made upright over the origin, then tilted, then carried to the head. Moving
        // it first would make the tilt swing it round the origin in a wide arc.
        Clay Placed(Clay ear) => ear.Turned(0, 0, side * -52).Moved(side * 1.8f * size, 9.2f * size, 0).Fine(0.32f * size);
    }

    /// <summary>Those that it has swallowed still shine through.</summary>
    void Voices(Figure figure)
    {
        for (var voice = 0; voice < 9; voice++)
        {
            var (sin, cos) = MathF.SinCos(voice * 2.4f);
            // Heights go round 2.8, 3.7 and 4.6, and the radius shrinks with them from about 4.08
            // to 3.69, to follow the narrowing cloak.
            var height = 2.8f + voice % 3 * 0.9f;
            var radius = 4.7f - height * 0.22f;
            figure.Part("obj")
                .Add(Ball(At(sin * radius, height, cos * radius), 0.5f * size).Fine(0.6f), Palette.Glow, Surface.Glow, "chest1");
        }
    }
}
