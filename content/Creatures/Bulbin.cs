/*
 * Builds a hopping figure from a Hopper plan and packs it in two colourings. Shape adds two leaf
 * bones to the plan's own, binds the lumps to bones by name, and asks for the clips once the
 * skeleton is complete.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>A seed that didn't want to wait for spring. It hops, and it bears a grudge.</summary>
sealed class Bulbin(Color32 skin, Color32 cap, Color32 leaves) : Model
{
    [Bundle("m001"), Bundle("m001_anim")]
    static void Make(BundleMaker bundle) => new Bulbin(Palette.Cream, Palette.Moss, Palette.Leaf).Pack(bundle);

    [Bundle("m008"), Bundle("m008_anim")]
    static void MakeRoasted(BundleMaker bundle) => new Bulbin(Palette.Marigold, Palette.Brick, Palette.Spark).Pack(bundle);

    public override Figure Shape()
    {
        var plan = new Hopper { Middle = 3.6f, Top = 7, Speed = 30, Leap = 4 };
        var figure = new Figure { Tag = "Enemy" };
        plan.Build(figure.Bones);
        // The names must match letter + "_leaf" below, where the leaves are bound.
        figure.Bones.Add("r_leaf", "head", new(0.4f, 7, 0), new(3.6f, 10.4f, 0), swing: Swing.Ear);
        figure.Bones.Add("l_leaf", "head", new(-0.4f, 7, 0), new(-3.6f, 10.4f, 0), swing: Swing.Ear);

        // The egg's centre and its radius are both 3.5, so it just touches the ground; the limb
        // draws it out into a tip.
        var body = Egg(new(0, 3.5f, 0), new(3.9f, 3.5f, 3.7f)).With(Limb(new(0, 5.4f, 0), new(0, 7.6f, 0), 1.9f, 0.6f), 1.6f)
            .Above(0, 0.8f);
        figure.Add(body, skin, "chest1", "head");
        // Uses the same lump as the skin, so the face follows the body's curve.
        figure.Part("obj").AddFace(body, new(0, 3.7f, 0), new(5.4f, 4.6f));
        figure.Add(body.Band(5.6f, 9, 0.18f), cap, "head");
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            // Turned while its base is still near the origin, and only then moved to the head; the
            // other order would swing it away. The sign of side tilts the two leaves apart.
            var leaf = Egg(new(0, 2.6f, 0), new(1.35f, 2.9f, 0.42f)).Turned(12, 0, side * -42).Moved(side * 0.3f, 7.2f, 0).Fine(0.42f);
            figure.Add(leaf, Paint.Rising(cap, 7.5f, leaves, 10), letter + "_leaf");
            figure.Add(Egg(new(side * 1.9f, 0.55f, 1), new(1.2f, 0.65f, 1.5f)), Palette.Earth, "root");
        }
        figure.Add(Limb(new(0, 7.2f, 0), new(0, 8.8f, -0.3f), 0.42f, 0.36f).With(Ball(new(0, 9.2f, -0.35f), 0.75f), 0.2f).Fine(0.4f),
            Palette.Brick, "head");
        figure.Clips = [.. plan.Clips(figure.Bones)];
        figure.Face = new(skin, Palette.Ink) { Iris = Palette.Brick, EyeGap = 0.42f, EyeSize = new(0.14f, 0.19f), Slant = 16,
            BrowWidth = 0.1f, MouthWidth = 0.26f, MouthHeight = -0.38f };
        return figure;
    }
}
