/*
 * Builds a fish-like enemy that can lie buried with only its lure showing. Shape starts from a
 * Hopper plan, adds a bone for the lure, covers the bones with clay, and records the buried pose
 * beside the plan's own clips. The lure bone hangs from the head, so it is added after the plan is
 * built, and before the clip that turns it.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>A fish that got tired of water. It lies in the mud and holds up something that glitters.</summary>
sealed class Mudwhisker : Model
{
    /// <summary>
    /// Depth of the buried pose. The tail fin is the highest part of the body, and its tip is at
    /// 5.6 + 2.6 = 8.2, so it just goes under. The lure's bauble, at 11.8, stays 3.6 above the
    /// ground. A taller body needs a larger number here.
    /// </summary>
    const float Buried = 8.2f;

    [Bundle("m005"), Bundle("m005_anim")]
    static void Make(BundleMaker bundle) => new Mudwhisker().Pack(bundle);

    public override Figure Shape()
    {
        var plan = new Hopper { Middle = 3.4f, Top = 7, Speed = 27, Leap = 3.4f };
        var figure = new Figure { Tag = "Enemy" };
        plan.Build(figure.Bones);
        figure.Bones.Add("lure", "head", new(0, 7, 1), new(0, 13, 4), swing: Swing.Ear);

        var body = Egg(new(0, 3.4f, 0.6f), new(4.8f, 3.6f, 4.6f)).With(Limb(new(0, 3, -2), new(0, 4.6f, -7), 2.6f, 0.9f), 1.4f)
            .Above(0, 0.6f);
        figure.Add(body, Paint.Rising(Palette.Sand, 2, Palette.Deep, 3.6f), "chest1", "head");
        figure.Add(Egg(new(0, 5.6f, -7.8f), new(0.5f, 2.6f, 1.7f)).Fine(0.4f), Palette.Teal, "chest1");
        figure.Add(Rope((new(-3, 2.6f, 3.9f), 0.5f), (new(0, 3.1f, 5.2f), 0.62f), (new(3, 2.6f, 3.9f), 0.5f)).Fine(0.35f),
            Palette.Rose, "head");
        foreach (var (_, side) in TwoLegs.Sides)
        {
            figure.Add(Ball(new(side * 2.2f, 6, 3), 1.15f).Fine(0.4f), Palette.Snow, "head");
            // Set forward so that the pupil ends at 4.35, a little in front of the eyeball's 4.15.
            figure.Add(Ball(new(side * 2.2f, 6.1f, 3.85f), 0.5f).Fine(0.25f), Palette.Ink, "head");
            figure.Add(Egg(new(side * 5, 1.2f, 0.6f), new(2, 0.55f, 1.5f)).Fine(0.4f), Palette.Teal, "root");
            var whisker = Rope((new(side * 3, 3.6f, 3.9f), 0.4f), (new(side * 5.6f, 4, 5), 0.3f), (new(side * 7, 2.2f, 5.4f), 0.22f));
            figure.Add(whisker.Fine(0.25f), Palette.Linen, "head");
        }
        figure.Add(
            Rope((new(0, 6.6f, 1), 0.45f), (new(0, 11.4f, 1.6f), 0.3f), (new(0, 13, 3.6f), 0.25f)).Fine(0.28f), Palette.Moss, "lure");
        figure.Part("obj").Add(Egg(new(0, 11.8f, 4.2f), new(1.4f, 1.4f, 0.6f)).Fine(0.35f), Palette.Gold, Surface.Glow, "lure");

        var hidden = Clips.Record(figure.Bones, "disguise", 1.4f, true, (p, t) =>
        {
            // Moving the root takes the lure down as well; only its length keeps it in the open,
            // where the next line makes it sway.
            p.Move("root", 0, -Buried, 0);
            p.Turn("lure", 6 * Course.Wave(t), 0, 10 * Course.Wave(t, 2));
        });
        figure.Clips = [.. plan.Clips(figure.Bones), hidden];
        return figure;
    }
}
