/*
 * Builds a great moth boss with a glowing lamp for an abdomen. Shape makes the bones from a Flyer
 * plan, adds body, caged lamp, head and feelers, and calls Wing once for either side. One extra
 * clip, recorded on the same bones, joins those of the plan. The sign in side mirrors shapes and
 * wing turns alike, so a change made for one half of the body holds for the other.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>The mother of all wispmoths. She has carried off the lamp of every ferry, and still finds it dark.</summary>
sealed class LampWidow : Model
{
    /// <summary>
    /// Height feeds the plan, while Aloft is how far the disguise clip lifts the root.
    /// </summary>
    const float Height = 20, Aloft = 70;

    [Bundle("m024"), Bundle("m024_anim")]
    static void Make(BundleMaker bundle) => new LampWidow().Pack(bundle);

    public override Figure Shape()
    {
        var plan = new Flyer { Height = Height, Body = 4.4f, Wing = 20, BeatsInTwoSeconds = 4 };
        var figure = new Figure { Cell = 1, Tag = "Boss" };
        plan.Build(figure.Bones);

        figure.Add(Egg(new(0, 22, 0), new(4.4f, 4.6f, 4)).With(Ring(new(0, 24.6f, 0.2f), 3.4f, 2.2f), 1), Palette.Snow, "chest1");
        var lamp = Egg(new(0, 13, -0.6f), new(4.8f, 6.4f, 4.8f));
        figure.Part("obj").Add(lamp, Paint.Rising(Palette.Ember, 7, Palette.Glow, 13), Surface.Glow, "root", "tail1");
        // The lamp reaches from 6.6 to 19.4, so the three hoops all fall on it. They share its two
        // bones and therefore bend with it.
        foreach (var height in (float[])[8, 12.4f, 16.6f]) figure.Add(lamp.Band(height, height + 1, 0.4f), Palette.Coal, "root", "tail1");
        figure.Add(Egg(new(0, 29, 1), new(4.2f, 3.7f, 3.7f)), Palette.Coal, "head");
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            var eye = Egg(default, new(1.6f, 1.1f, 1)).Turned(0, 0, side * 24).Moved(side * 2, 29.4f, 3.9f);
            figure.Part("obj").Add(eye.Fine(0.45f), Palette.Crystal, Surface.Glow, "head");
            figure.Add(Rope((new(side * 1.6f, 32, 1), 0.45f), (new(side * 4, 36.5f, 2), 1), (new(side * 8, 38, 1.6f), 1.1f),
                (new(side * 11, 36, 1), 0.4f)).Fine(0.6f), Palette.Snow, "head");
            Wing(figure, letter, side);
        }

        // Hides the creature by lifting it out of view rather than by changing its shape. The
        // wings go on beating in mirror image, 40 to a side at a full wave.
        var aloft = Clips.Record(figure.Bones, "disguise", 0.4f, true, (p, t) =>
        {
            p.Move("root", 0, Aloft, 0);
            foreach (var (letter, side) in TwoLegs.Sides) p.Turn(letter + "_wing", 0, 0, side * 40 * Course.Wave(t));
        });
        figure.Clips = [.. plan.Clips(figure.Bones), aloft];
        return figure;
    }

    static void Wing(Figure figure, string letter, float side)
    {
        // Corners are measured from the wing's root, which the later move sets at height 22.5. The
        // top corner at 13 thus ends up at 35.5, and the lowest at 3.5.
        Vector2[] outline =
        [
            new(2, 0), new(7, 8), new(18, 13), new(25, 11), new(22, 3), new(14, -2), new(18, -7), new(15, -13), new(11, -19), new(8, -12),
            new(3, -6),
        ];
        var wing = Cutout(default, 1.6f, 0.8f, [.. outline.Select(p => new Vector2(p.X * side, p.Y))]).Moved(0, 22.5f, -2).Fine(0.8f);
        figure.Add(wing, Paint.Rising(Palette.Teal, 10, Palette.Plum, 26), letter + "_wing");
        figure.Add(Egg(new(side * 17, 30, -2), new(3.4f, 3.4f, 1.3f)).Fine(0.6f), Palette.Glow, letter + "_wing");
        // The dark middle is narrower than the pale spot but thicker, 1.6 against 1.3, so it
        // stands out on the front and the back of the wing.
        figure.Add(Egg(new(side * 17, 30, -2), new(1.7f, 1.7f, 1.6f)).Fine(0.5f), Palette.Ink, letter + "_wing");
        figure.Add(Egg(new(side * 12, 14, -2), new(2, 2, 1.3f)).Fine(0.5f), Palette.Crystal, letter + "_wing");
    }
}
