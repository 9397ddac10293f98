/*
 * Builds three spear carriers from one recipe: a common one, a guard with a door for a shield, and
 * a king of about twice the size. The king flag chooses the body plan and the size when the object
 * is made, and Shape then builds the bones before any clay is placed. Joints come from the plan,
 * while size scales thicknesses and small offsets. Crown and Door use plain numbers, since the one
 * is reached only for the king and the other is made only for a small guard.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.Creatures;

/// <summary>
/// They live behind walls because they are afraid of everything, and carry spears for the same reason. One of them is king.
/// </summary>
sealed class Thornling(bool king, bool guard = false) : Model
{
    /// <summary>
    /// The king's lengths are roughly double, such as 20 against 9.6 for the head, but his speeds
    /// are nearly the same. He also gets a calmer bounce and less lean.
    /// </summary>
    readonly TwoLegs plan = king
        ? new() { Head = 20, Hips = 7, HipWidth = 2.2f, Shoulders = 14.5f, ShoulderWidth = 4.4f, Arm = 9.4f, Stoop = 1.6f, Run = 36,
            Walk = 15, Manner = new() { Bounce = 0.7f, Sway = 3, Lean = 8, Elbows = 12 } }
        : new() { Head = 9.6f, Hips = 3.4f, HipWidth = 1.2f, Shoulders = 6.6f, ShoulderWidth = 1.9f, Arm = 4.8f, Stoop = 1.3f, Run = 33,
            Walk = 16, Manner = new() { Bounce = 1.5f, Sway = 2, Lean = 20 } };

    /// <summary>
    /// Must keep step with the plan above: this thickens the limbs, but does not move the joints
    /// they run between.
    /// </summary>
    readonly float size = king ? 2 : 1;

    [Bundle("m004"), Bundle("m004_anim")]
    static void Make(BundleMaker bundle) => new Thornling(king: false).Pack(bundle);

    [Bundle("m007"), Bundle("m007_anim")]
    static void MakeGuard(BundleMaker bundle) => new Thornling(king: false, guard: true).Pack(bundle);

    [Bundle("m021"), Bundle("m021_anim")]
    static void MakeKing(BundleMaker bundle) => new Thornling(king: true).Pack(bundle);

    public override Figure Shape()
    {
        var figure = new Figure { Cell = king ? 1 : 0.62f, Tag = king ? "Boss" : "Enemy" };
        plan.Build(figure.Bones);
        Head(figure);
        Body(figure);
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            // Upper arm and forearm meet at the elbow with the same thickness, 0.75, and are
            // blended, so the arm can bend there without a gap.
            var arm = Limb(plan.Shoulder(side), plan.Elbow(side), 0.85f * size, 0.75f * size)
                .With(Limb(plan.Elbow(side), plan.Hand(side), 0.75f * size, 0.95f * size), 0.3f);
            figure.Add(arm, Palette.Moss, letter + "_arm", letter + "_fore");
            figure.Add(Ball(plan.Hand(side) + new Vector3(side * 0.3f, -0.6f, 0) * size, 1.05f * size), Palette.Moss, letter + "_hand");
            figure.Add(Limb(plan.Hip(side), plan.Foot(side), 1 * size, 0.8f * size), Palette.Moss, letter + "_leg", letter + "_shin");
            figure.Add(Egg(plan.Foot(side) + new Vector3(0, -0.1f, 0.8f * size), new Vector3(1.1f, 0.8f, 1.9f) * size).Above(0),
                Palette.Moss, letter + "_foot");
        }
        Spear(figure);
        if (guard) Door(figure);
        figure.Clips = [.. plan.Clips(figure.Bones)];
        figure.Face = new(Palette.Moss, Palette.Ink) { Iris = Palette.Spark, EyeGap = 0.44f, EyeSize = new(0.17f, 0.17f),
            EyeHeight = 0.2f, Slant = -6, BrowWidth = 0.13f, MouthHeight = -0.62f, MouthWidth = 0.42f, Blush = Palette.Pine };
        return figure;
    }

    void Head(Figure figure)
    {
        var at = plan.HeadAt;
        // A second, lower egg widens the jaw. The face is then laid over the blended shape, not
        // over the first egg alone.
        var head = Egg(at, new Vector3(2.9f, 2.2f, 2.4f) * size)
            .With(Egg(at + new Vector3(0, -1, 0.4f) * size, new Vector3(2.5f, 1.4f, 2) * size), 0.8f * size);
        figure.Add(head, Palette.Moss, "head");
        figure.Part("obj").AddFace(head, at + new Vector3(0, -0.2f, 0) * size, new Vector2(4.3f, 3.4f) * size);
        figure.Add(Limb(at + new Vector3(0, -0.1f, 2.2f) * size, at + new Vector3(0, -0.8f, 3.7f) * size, 0.5f * size, 0.62f * size),
            Palette.Leaf, "head");
        foreach (var (_, side) in TwoLegs.Sides)
        {
            var root = at + new Vector3(side * 2.5f, 0.2f, -0.2f) * size;
            figure.Add(Limb(root, root + new Vector3(side * 3, -0.9f, -0.9f) * size, 0.95f * size, 0.2f * size), Palette.Moss, "head");
        }
        // These offsets are not multiplied by size: the crown's are already in the king's measure,
        // and the cap is only worn at size 1.
        if (king) Crown(figure, at + new Vector3(0, 3.6f, -0.4f));
        else figure.Add(Egg(at + new Vector3(0, 1.2f, -0.2f), new(2.7f, 1.8f, 2.5f)).Above(at.Y + 1, 0.3f)
            .With(Limb(at + new Vector3(0, 2.8f, -0.2f), at + new Vector3(0.2f, 3.9f, -0.2f), 0.4f, 0.25f), 0.4f), Palette.Leather, "head");
    }

    static void Crown(Figure figure, Vector3 at)
    {
        figure.Add(Spun(at, 0.4f, (3.6f, 0), (3.9f, 1.6f)), Palette.Gold, "head");
        for (var i = 0; i < 6; i++)
        {
            // The first point stands at angle 0, straight ahead, and the others follow at 60
            // degrees. The jewel below is placed in front of that first point, so turning the ring
            // of points would part them.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            figure.Add(Limb(at + new Vector3(sin * 3.7f, 1.4f, cos * 3.7f), at + new Vector3(sin * 4.2f, 4.2f, cos * 4.2f), 0.8f, 0.25f)
                .Fine(0.7f), Palette.Gold, "head");
        }
        figure.Part("obj").Add(Ball(at + new Vector3(0, 0.9f, 4.1f), 0.95f).Fine(0.6f), Palette.Ember, Surface.Glow, "head");
    }

    void Body(Figure figure)
    {
        // The half height is 0.75 of the distance from hips to shoulders, not 0.5, so the belly
        // runs past both and closes the joins. For the king that is 5.6 around 10.75, or about 5.1
        // to 16.4.
        var belly = Egg(new(0, (plan.Hips + plan.Shoulders) / 2, 0.3f * size),
            new Vector3(plan.ShoulderWidth + 0.4f * size, (plan.Shoulders - plan.Hips) * 0.75f, 2 * size));
        figure.Add(belly, Paint.Fronted(Palette.Moss, Palette.Meadow, 1.2f * size), "root", "chest1", "chest2");
        figure.Add(belly.Band(plan.Hips - 1.2f * size, plan.Hips + 1.1f * size, 0.25f * size), Palette.Leather, "root");
        if (!king) return;
        figure.Add(Ring(plan.Neck + new Vector3(0, -0.6f, 0), 3.6f, 1.5f), Palette.Cream, "chest2");
        // The cloak hangs at -5, behind a back that ends at 0.6 - 4 = -3.4. The corner at 3.4
        // between the two at 2 cuts a notch into the hem.
        figure.Add(Cutout(new(0, 0, -5), 1.4f, 0.6f, new(-4, 15), new(4, 15), new(6.4f, 2), new(0, 3.4f), new(-6.4f, 2)), Palette.Brick,
            "root", "chest1", "chest2");
    }

    /// <summary>A guard's shield was somebody's cellar door, and still has its ring.</summary>
    static void Door(Figure figure)
    {
        // The door hangs on the chest and not on a hand, so it stays in front of the body while
        // the arms swing.
        var at = new Vector3(-0.8f, 4.8f, 4.6f);
        figure.Add(Brick(at, new(7, 7.6f, 1), 0.4f), Palette.Brick, "chest1");
        // The bars are a little wider and thicker than the door, 7.3 against 7 and 1.2 against 1,
        // so that they stand out from the wood.
        foreach (var y in (float[])[-2.3f, 2.3f])
            figure.Add(Brick(at + new Vector3(0, y, 0.2f), new(7.3f, 1, 1.2f), 0.3f).Fine(0.4f), Palette.Iron, "chest1");
        // The ring lies flat when made. It is stood upright while still at the origin, and only
        // then moved to the door.
        figure.Add(Ring(default, 1, 0.3f).Turned(90, 0, 0).Moved(at.X, at.Y, at.Z + 0.7f).Fine(0.3f), Palette.Gold, "chest1");
    }

    /// <summary>It is part of the hand, so that it is never lost.</summary>
    void Spear(Figure figure)
    {
        // Read from the finished skeleton, so the bones have to be built before this runs.
        var hand = figure.Bones["r_item"].At;
        // Made one unit long and then scaled, so the lengths below count in sizes. The shaft
        // measures 4 + 7.5 = 11.5 for the small ones and 23 for the king.
        var way = Vector3.Normalize(new Vector3(0.05f, 0.34f, 1)) * size;
        var tip = hand + way * 7.5f;
        figure.Add(Limb(hand - way * 4, tip, 0.28f * size, 0.26f * size).Fine(0.42f * size), Palette.Bark, "r_item");
        figure.Add(Limb(tip, tip + way * 2.4f, 0.72f * size, 0.08f * size).Fine(0.42f * size), Palette.Iron, "r_item");
    }
}
