/*
 * Builds a large four-legged boss from a FourLegs plan, with a wide mouth and a crystal-grown rock
 * on its back. Shape has the plan build the bones, lets Head, Leg and Crag add lumps bound to them
 * by name, and asks for the clips last. Head places its parts relative to one point, while Crag
 * uses fixed positions, so a change to the body's height doesn't carry the rock along. The eyes
 * and crystals go into the part "obj" with a glowing surface.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>It sat so long in the deepest cave that the cave began to grow on its back.</summary>
sealed class Cragmaw : Model
{
    [Bundle("m020"), Bundle("m020_anim")]
    static void Make(BundleMaker bundle) => new Cragmaw().Pack(bundle);

    public override Figure Shape()
    {
        var plan = new FourLegs
        {
            Hips = 9,
            Length = 7.5f,
            Width = 9.2f,
            Ankle = 1.6f,
            Neck = new(0, 13, 7),
            HeadAt = new(0, 14, 11.5f),
            Jaw = new(0, -2.5f, -5.5f),
            Walk = 14,
            Run = 27,
            Weight = 1.4f,
        };
        var figure = new Figure { Cell = 1.15f, Tag = "Boss" };
        plan.Build(figure.Bones);
        var skin = Paint.Rising(Palette.Linen, 6, Palette.Teal, 11);
        var body = Egg(new(0, 12, -2), new(11.5f, 9.5f, 12.5f)).With(Egg(new(0, 8, 2), new(10.5f, 6, 10.5f)), 3);
        figure.Add(body, skin, "root", "chest1");
        Head(figure, plan.HeadAt, skin);
        // The hind legs are thicker than the front ones, 4.4 against 3.1.
        foreach (var (side, front, bones) in FourLegs.Legs)
            Leg(figure, plan.Hip(side, front), plan.Foot(side, front), front ? 3.1f : 4.4f, bones);
        Crag(figure);
        figure.Clips = [.. plan.Clips(figure.Bones)];
        return figure;
    }

    static void Head(Figure figure, Vector3 at, Paint skin)
    {
        // The brick's top lies at -6.6 + 4.5 = -2.1 from the head's centre, so the skull keeps
        // only what is above that.
        var skull = Egg(at, new(9.2f, 5.2f, 7.2f)).Without(Brick(at + new Vector3(0, -6.6f, 3), new(30, 9, 22), 1), 0.8f);
        figure.Add(skull, skin, "head", "neck");
        // Fills the gap between skull and jaw, and so shows as the inside of the mouth.
        figure.Add(Egg(at + new Vector3(0, -2.6f, 0.3f), new(8.6f, 2.1f, 6.4f)), Palette.Plum, "head");
        // The opposite cut: this brick's underside is at 1.2 - 4 = -2.8, which leaves a mouth 0.7
        // high. Changing one cut alone changes that gap.
        var jaw = Egg(at + new Vector3(0, -3.4f, 0), new(9.3f, 3.6f, 7.1f))
            .Without(Brick(at + new Vector3(0, 1.2f, 3), new(30, 8, 24), 1), 0.8f);
        figure.Add(jaw, Paint.Rising(Palette.Linen, at.Y - 4, Palette.Teal, at.Y - 2.2f), "chin");
        foreach (var (_, side) in TwoLegs.Sides)
        {
            figure.Add(Ball(at + new Vector3(side * 5, 4.6f, 2.2f), 2.7f), Palette.Teal, "head");
            // Socket, glowing eye and pupil lie one before the other, and the pupil's front at 5.4
            // stands just clear of the eye's at 5.2.
            figure.Part("obj").Add(Egg(at + new Vector3(side * 5.3f, 5, 3.9f), new(1.8f, 1.8f, 1.3f)).Fine(0.6f), Palette.Spark,
                Surface.Glow, "head");
            figure.Add(Egg(at + new Vector3(side * 5.3f, 4.9f, 5.1f), new(0.5f, 1.35f, 0.3f)).Fine(0.4f), Palette.Ink, "head");
            figure.Add(Limb(at + new Vector3(side * 2.4f, 6.4f, 4.2f), at + new Vector3(side * 7.2f, 7.5f, 3), 0.85f, 1.1f),
                Palette.Slate, "head");
            // Three teeth a side, set further back towards the corners to follow the round muzzle.
            // They start at the skull's cut and belong to "head", so they stay up when the jaw
            // drops.
            foreach (var (x, z) in ((float, float)[])[(2, 7.1f), (5, 5.9f), (7.4f, 3.6f)])
                figure.Add(Limb(at + new Vector3(side * x, -2.1f, z - 0.9f), at + new Vector3(side * x, -4.1f, z - 0.4f), 0.75f, 0.2f)
                    .Fine(0.5f), Palette.Snow, "head");
        }
    }

    static void Leg(Figure figure, Vector3 hip, Vector3 foot, float thick, params string[] bones)
    {
        var leg = Limb(hip, foot + new Vector3(0, 0.6f, 0), thick, thick * 0.72f)
            .With(Egg(foot + new Vector3(0, -0.3f, 1.4f), new(thick, 1.7f, thick * 1.15f)), 1);
        // The outer toes sit 0.2 * thick behind the middle one: for a thickness of 4.4 they reach
        // forward 5.36 and the middle one 6.24.
        for (var toe = -1; toe <= 1; toe++)
            leg = leg.With(Ball(foot + new Vector3(toe * thick * 0.75f, -0.6f, 1.4f + thick * (1.1f - MathF.Abs(toe) * 0.2f)), 1.1f), 0.5f);
        figure.Add(leg.Above(0, 0.5f), Palette.Teal, bones);
    }

    /// <summary>Rock on the back, with crystals that shine and a little grass that found its way in.</summary>
    static void Crag(Figure figure)
    {
        // Each brick is turned about its own centre, given again as the last argument, so it tilts
        // in place; change both together.
        var rock = Brick(new(0, 19, -4), new(13, 8, 13), 1.5f).Turned(8, 20, 4, new(0, 19, -4))
            .With(Brick(new(4, 18, -8), new(9, 9, 8), 1.2f).Turned(-10, 40, -12, new(4, 18, -8)), 0.8f)
            .With(Brick(new(-5, 17.5f, -2), new(8, 8, 9), 1.2f).Turned(4, -25, 16, new(-5, 17.5f, -2)), 0.8f);
        figure.Add(rock, Paint.Rising(Palette.Slate, 17, Palette.Stone, 22), "root");
        // Slightly larger than the rock and kept only from 21.4 up, so the moss lies as a thin
        // layer on the top.
        figure.Add(rock.Grown(0.25f).Above(21.4f, 0.6f), Palette.Moss, "root");
        (Vector3 Root, Vector3 Tip, float Thick)[] shards =
        [
            (new(0, 20, -4), new(-1, 33, -6), 2),
            (new(4, 20, -7), new(9, 29, -10), 1.5f),
            (new(-4, 20, -3), new(-9, 28, -3), 1.4f),
            (new(-1, 20, -8), new(-3, 28, -14), 1.3f),
            (new(2, 21, -1), new(4, 27, 1), 1.1f),
        ];
        var glow = Paint.Rising(Palette.Teal, 21, Palette.Crystal, 27);
        // The roots lie at heights of 20 and 21, inside the rock, so no gap shows at the foot of a
        // crystal.
        foreach (var (root, tip, thick) in shards) figure.Part("obj").Add(Shard(root, tip, thick).Fine(0.7f), glow, Surface.Glow, "root");
    }

    /// <summary>
    /// Shapes the crystal upright at the origin and then moves it into place, so its measures
    /// depend only on length and thickness. From (0, 20, -4) to (-1, 33, -6) the length is about
    /// 13.2, of which 9.5 is column and the rest point.
    /// </summary>
    static Clay Shard(Vector3 root, Vector3 tip, float thick)
    {
        var length = Vector3.Distance(root, tip);
        // With these matrices the left factor acts first: turn about the origin, then move to the
        // root.
        var way = Matrix4x4.CreateFromQuaternion(Turn.Between(Vector3.UnitY, tip - root)) * Matrix4x4.CreateTranslation(root);
        var blunt = length * 0.72f;
        // What two square columns share, one turned by 45 degrees, has eight sides. The second is
        // 1.2 times as tall, so only the first decides where the column ends.
        var shard = Brick(new(0, blunt / 2, 0), new(thick * 1.7f, blunt, thick * 1.7f), 0.15f)
            .Within(Brick(new(0, blunt / 2, 0), new(thick * 1.7f, blunt * 1.2f, thick * 1.7f), 0.15f).Turned(0, 45, 0), 0.1f);
        // The point starts a little below the column's top, so that the two overlap and join.
        return shard.With(Limb(new(0, blunt - thick * 0.4f, 0), new(0, length, 0), thick * 0.85f, 0.1f), 0.1f).Placed(way);
    }
}
