/*
 * Builds a four-legged boss that carries a domed, burning kiln on its back. Shape sets the
 * measures in a FourLegs plan, builds the bones from it, and then adds belly, kiln, head and legs,
 * before the plan supplies the clips. Legs and head take their places from the plan, so they
 * follow a change of its measures; the kiln stands on fixed coordinates and has to be moved by
 * hand.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>A tortoise that crept into a lime kiln for the winter, and has worn it ever since.</summary>
sealed class Kilnback : Model
{
    [Bundle("m023"), Bundle("m023_anim")]
    static void Make(BundleMaker bundle) => new Kilnback().Pack(bundle);

    public override Figure Shape()
    {
        var plan = new FourLegs
        {
            Hips = 8, Length = 8, Width = 9.6f, Ankle = 1.6f, Neck = new(0, 10, 10), HeadAt = new(0, 12.5f, 18), Jaw = new(0, -1.6f, -1),
            Walk = 12, Run = 21, Weight = 1.5f,
        };
        var figure = new Figure { Cell = 1.15f, Tag = "Boss" };
        plan.Build(figure.Bones);

        figure.Add(Egg(new(0, 8, 0), new(12, 4.6f, 13)), Palette.Honey, "root", "chest1");
        Kiln(figure);
        Head(figure, plan);
        foreach (var (side, front, bones) in FourLegs.Legs)
        {
            var foot = plan.Foot(side, front);
            // Leg and foot are blended into one piece, so that no seam shows at the ankle, and the
            // sole is then cut level just above the ground.
            var leg = Limb(plan.Hip(side, front), foot, 3.6f, 3.2f).With(Egg(foot + new Vector3(0, -0.3f, 1), new(3.8f, 1.8f, 4.2f)), 1);
            figure.Add(leg.Above(0, 0.5f), Paint.Rising(Palette.Coal, 1, Palette.Honey, 4), bones);
        }
        figure.Clips = [.. plan.Clips(figure.Bones)];
        return figure;
    }

    static void Kiln(Figure figure)
    {
        // The egg reaches from -6 to 24, but only the half above 9 is kept. The stone bands are
        // taken from this same shape, so they follow its curve if it changes.
        var dome = Egg(new(0, 9, -1), new(14, 15, 14.5f)).Above(9, 1);
        figure.Add(dome, Paint.Rising(Palette.Brick, 16, Palette.Chestnut, 25), "root");
        foreach (var height in (float[])[9, 14.5f, 19.5f]) figure.Add(dome.Band(height, height + 1.3f, 0.45f), Palette.Stone, "root");
        // The pairs are radius and height above the base. The chimney starts at 22, inside the
        // dome whose top is at 24, and its lip ends at 31, which is where the flame begins.
        figure.Add(Spun(new(0, 22, -3), 0.6f, (4.4f, 0), (3.4f, 6.5f), (4.6f, 7), (4.6f, 9)), Palette.Coal, "root");
        var glow = figure.Part("obj");
        var flame = Limb(new(0, 31, -3), new(0.6f, 38, -4), 3.2f, 0.3f).Fine(0.7f);
        glow.Add(flame, Paint.Rising(Palette.Spark, 31, Palette.Ember, 36), Surface.Glow, "root");
        for (var hole = 0; hole < 6; hole++)
        {
            // The half step puts the holes at 30, 90, 150 degrees and so on, which leaves the
            // front free. At height 17.3 the dome is about 11.7 wide to the side, so a ball
            // centred at 10.6 with radius 1.9 shows only its outer part.
            var (sin, cos) = MathF.SinCos((hole + 0.5f) * MathF.Tau / 6);
            glow.Add(Ball(new(sin * 10.6f, 17.3f, cos * 11 - 1), 1.9f).Fine(0.7f), Palette.Ember, Surface.Glow, "root");
        }
    }

    static void Head(Figure figure, FourLegs plan)
    {
        var at = plan.HeadAt;
        figure.Add(Limb(plan.Neck - new Vector3(0, 1, 2), at, 3.8f, 3), Palette.Honey, "neck", "head");
        figure.Add(Egg(at, new(4.6f, 3.8f, 5)), Palette.Honey, "head");
        figure.Add(Limb(at + new Vector3(0, 0, 3.4f), at + new Vector3(0, -1.8f, 6), 2.2f, 0.6f).Fine(0.6f), Palette.Coal, "head");
        figure.Add(Egg(at + new Vector3(0, -2.6f, 1), new(3.8f, 1.6f, 4)), Palette.Linen, "chin");
        foreach (var (_, side) in TwoLegs.Sides)
        {
            var eye = at + new Vector3(side * 2.7f, 1.4f, 3);
            figure.Part("obj").Add(Ball(eye, 1.2f).Fine(0.45f), Palette.Spark, Surface.Glow, "head");
            // The pupil reaches 0.9 + 0.55 = 1.45 forward from the middle of the eye, just past
            // the eye's own 1.2; set any deeper, it would sink out of sight.
            figure.Add(Ball(eye + new Vector3(0, 0, 0.9f), 0.55f).Fine(0.3f), Palette.Ink, "head");
            // The brow's inner end is the lower one, 0.9 above the eye against 1.8 outside, which
            // gives the scowl.
            figure.Add(
                Limb(eye + new Vector3(side * -1.4f, 0.9f, 0.8f), eye + new Vector3(side * 1.4f, 1.8f, -0.4f), 0.6f, 0.8f).Fine(0.5f),
                Palette.Coal, "head");
        }
    }
}
