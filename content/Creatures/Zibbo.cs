/*
 * Builds a woolly companion on two legs, with horns, drooping ears and a glowing bud on its tail.
 * Shape makes the bones from a TwoLegs plan and adds two more for the tail, then Wool covers trunk
 * and head, and face, limbs and tail follow. Clay goes into the default part, the glow and face
 * into "obj", and the wool into "fur". Most places on the head are offsets from the plan's HeadAt,
 * so they move along with it.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>The caravan's companion: a ball of wool on short legs, whose tail is a bud that never quite opens.</summary>
sealed class Zibbo : Model
{
    [Bundle("n915"), Bundle("n915_anim")]
    static void Make(BundleMaker bundle) => new Zibbo().Pack(bundle);

    readonly TwoLegs plan = new()
    {
        Head = 8.9f,
        Hips = 2.9f,
        HipWidth = 1.3f,
        Shoulders = 6.2f,
        ShoulderWidth = 2.6f,
        Arm = 2.8f,
        Ankle = 0.7f,
        Manner = new() { Bounce = 1.6f, Sway = 2.6f, Lean = 8 },
    };

    public override Figure Shape()
    {
        var figure = new Figure { Tag = "Zibbo", Layer = Layers.People };
        plan.Build(figure.Bones);
        // The second tail bone starts where the first ends and names it as its parent, so it has
        // to be added after it.
        figure.Bones.Add("tail1", "root", new(0, 3.6f, -3), new(0, 5, -4.6f));
        figure.Bones.Add("tail2", "tail1", new(0, 5, -4.6f), new(0, 8, -5), swing: Swing.Ear);
        Wool(figure);

        var at = plan.HeadAt;
        // A smaller egg in front is blended in as a muzzle. The nose sits at its tip, so the two
        // should be moved together.
        var face = Egg(at + new Vector3(0, -0.4f, 1.1f), new(2.6f, 2, 2))
            .With(Egg(at + new Vector3(0, -1.1f, 2.2f), new(1.5f, 1, 1.15f)), 0.7f);
        figure.Add(face, Palette.Coal, "head");
        figure.Part("obj").AddFace(face, at + new Vector3(0, -0.4f, 0.6f), new(4, 3.1f));
        figure.Add(Egg(at + new Vector3(0, -0.75f, 3.3f), new(0.5f, 0.34f, 0.3f)).Fine(0.3f), Palette.Rose, "head");
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            var ear = at + new Vector3(side * 2.5f, 0.6f, 0.2f);
            // Tilted about the point where the ear meets the head, given as the last argument, so
            // that its root stays in place.
            figure.Add(Egg(ear + new Vector3(side * 1.1f, -0.9f, 0), new(0.85f, 1.9f, 0.6f)).Turned(0, 0, side * 38, ear).Fine(0.42f),
                Palette.Coal, "head");
            // Four points make the curl: out and up, then back and down, while the thickness falls
            // from 0.62 to 0.28.
            var horn = Rope((at + new Vector3(side * 1.5f, 2, 0.6f), 0.62f), (at + new Vector3(side * 2.6f, 2.6f, 0.2f), 0.55f),
                (at + new Vector3(side * 3.1f, 1.9f, -0.5f), 0.42f), (at + new Vector3(side * 2.9f, 1.1f, 0), 0.28f));
            figure.Add(horn.Fine(0.38f), Palette.Linen, "head");
            figure.Add(Limb(plan.Shoulder(side), plan.Hand(side), 0.8f, 0.85f), Palette.Coal, letter + "_arm", letter + "_fore",
                letter + "_hand");
            figure.Add(Limb(plan.Hip(side), plan.Foot(side), 0.95f, 0.9f)
                .With(Egg(plan.Foot(side) + new Vector3(0, -0.1f, 0.5f), new(1, 0.75f, 1.35f)), 0.3f).Above(0), Palette.Coal,
                letter + "_leg", letter + "_shin", letter + "_foot");
        }
        figure.Add(Rope((new(0, 3.6f, -2.8f), 0.45f), (new(0, 4.9f, -4.6f), 0.38f), (new(0, 6.6f, -4.9f), 0.35f)), Palette.Leaf, "tail1",
            "tail2");
        // The bud starts at 7.2, just inside the green cup, which reaches from 6.7 to 7.3, so no
        // gap shows between them. Both hang on the last tail bone and swing together.
        figure.Part("obj").Add(Spun(new(0, 7.2f, -4.9f), 0.3f, (0.7f, 0), (1, 0.9f), (0.1f, 2.4f)),
            Paint.Rising(Palette.Ember, 7, Palette.Glow, 9.4f), Surface.Glow, "tail2");
        figure.Add(Spun(new(0, 6.7f, -4.9f), 0.2f, (0.3f, 0), (1, 0.6f)).Fine(0.36f), Palette.Leaf, "tail2");
        figure.Part("obj").CanBeTouched = figure.Part("fur").CanBeTouched = true;
        figure.Clips = [.. plan.Clips(figure.Bones)];
        figure.Face = new(Palette.Coal, Palette.Cream) { Iris = Palette.Gold, EyeGap = 0.5f, EyeSize = new(0.17f, 0.24f),
            EyeHeight = 0.22f, BrowWidth = 0, MouthHeight = -0.62f, MouthWidth = 0.2f };
        return figure;
    }

    void Wool(Figure figure)
    {
        var coat = Egg(new(0, 4.7f, -0.2f), new(3.6f, 3.1f, 3.3f));
        for (var i = 0; i < 26; i++)
        {
            // Locks spread evenly over the ball, as seeds do in a sunflower.
            var y = 1 - 2 * (i + 0.5f) / 26;
            // The step is the golden angle in radians, about 137.5 degrees, which keeps locks from
            // lining up in columns.
            var (sin, cos) = MathF.SinCos(i * 2.399963f);
            // Radius of the unit ball at height y. The half step above keeps y within about 0.96
            // either way, so the root is of a positive number; the first lock gets a radius of
            // about 0.27.
            var wide = MathF.Sqrt(1 - y * y);
            // Lock centres lie 0.5 inside the coat's surface on each axis, and the radius of 1.15
            // lets them bulge out by about 0.65. The small blend keeps the furrows between them
            // visible.
            coat = coat.With(Ball(new(sin * wide * 3.1f, 4.8f + y * 2.6f, -0.2f + cos * wide * 2.8f), 1.15f), 0.35f);
        }
        var cap = Egg(plan.HeadAt + new Vector3(0, 0.6f, -0.4f), new(2.7f, 2, 2.3f));
        // The locks on the head are placed by hand around the top and back, in mirrored pairs
        // apart from the two on the middle line, which leaves the face free.
        foreach (var lock_ in (Vector3[])[new(0, 2.3f, 0.8f), new(1.4f, 2, 0.5f), new(-1.4f, 2, 0.5f), new(0.8f, 2.3f, -1),
            new(-0.8f, 2.3f, -1), new(2, 0.9f, -1.2f), new(-2, 0.9f, -1.2f), new(0, 0.8f, -2.3f)])
            cap = cap.With(Ball(plan.HeadAt + lock_, 1.05f), 0.35f);
        var fur = figure.Part("fur");
        // The coat follows three bones of the trunk and the cap only the head, so they stay two
        // pieces and can turn against each other.
        fur.Add(coat, Palette.Cream, Surface.Fur, "root", "chest1", "chest2");
        fur.Add(cap, Palette.Cream, Surface.Fur, "head");
    }
}
