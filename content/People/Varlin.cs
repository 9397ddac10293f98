/*
 * Builds a stooping person with fins, a heavy tail and webbed-looking feet from a three-digit
 * number. Make takes the number from the bundle's name, or LookAlikes passes it with an outfit.
 * Shape builds the bones from plan, adds the tail's two, and then shapes head, fins, body, arms
 * and feet; women's fins add two more bones, so the clips come after them. Limbs gives only the
 * arms, in skin colour. The sex decides the kind of fin and the cut of the poncho.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using static Velmor.ContentBuilder.Shapes.Lump;

namespace Velmor.Content.People;

/// <summary>River folk: smooth skin, a fin like a sail on the head, a heavy tail, large flat feet.</summary>
sealed class Varlin(int number, Outfit? own = null) : Model
{
    static readonly Outfit[] Men =
    [
        new(Palette.Brook, Palette.Ember, Palette.Marigold, Palette.Cream),
        new(Palette.Sky, Palette.Spark, Palette.Brick, Palette.Cream),
        new(Palette.Mist, Palette.Rose, Palette.Teal, Palette.Gold),
        new(Palette.Moss, Palette.Brick, Palette.Linen, Palette.Dusk),
        new(Palette.Slate, Palette.Crystal, Palette.Plum, Palette.Sky),
    ];

    static readonly Outfit[] Women =
    [
        new(Palette.Sky, Palette.Rose, Palette.Teal, Palette.Cream),
        new(Palette.Brook, Palette.Marigold, Palette.Plum, Palette.Gold),
        new(Palette.Frost, Palette.Ember, Palette.Dusk, Palette.Snow),
        new(Palette.Mist, Palette.Spark, Palette.Brick, Palette.Cream),
        new(Palette.Meadow, Palette.Teal, Palette.Marigold, Palette.Rose),
    ];

    readonly bool woman = Outfit.IsWoman(number);
    /// <summary>
    /// The same number also sets the sex, so 700 to 704 read the men's rows and 800 to 804 the
    /// women's, unless an outfit is given.
    /// </summary>
    readonly Outfit outfit = own ?? Outfit.Of(number, Men, Women);

    readonly TwoLegs plan = new()
    {
        Head = 15.7f,
        Hips = 5.8f,
        HipWidth = 1.4f,
        Shoulders = 11,
        ShoulderWidth = 1.9f,
        Stoop = 0.9f,
        Arm = 6.2f,
        Manner = new() { Bounce = 0.8f, Sway = 2, ArmSwing = 1.1f, Lean = 22 },
    };

    [Bundle("c700"), Bundle("c701"), Bundle("c702"), Bundle("c703"), Bundle("c704"), Bundle("c700_anim")]
    [Bundle("c800"), Bundle("c801"), Bundle("c802"), Bundle("c803"), Bundle("c804"), Bundle("c800_anim")]
    static void Make(BundleMaker bundle) => new Varlin(int.Parse(bundle.Bundle.AsSpan(1, 3))).Pack(bundle);

    public override Figure Shape()
    {
        var figure = new Figure();
        plan.Build(figure.Bones);
        figure.Bones.Add("tail1", "root", new(0, 5.2f, -1.6f), new(0, 3.6f, -4.4f));
        // Shares its start with the end of tail1 so that the chain is unbroken, and it alone is
        // given a swing.
        figure.Bones.Add("tail2", "tail1", new(0, 3.6f, -4.4f), new(0, 2.6f, -7.6f), swing: Swing.Tail);
        var at = plan.HeadAt;
        var head = Egg(at, new(2.75f, 2.5f, 2.7f)).With(Egg(at + new Vector3(0, -1, 1.3f), new(2.5f, 1.35f, 2)), 0.9f);
        figure.Add(head, Paint.Rising(Palette.Cream, at.Y - 2.3f, outfit.Skin, at.Y - 1.5f), "head");
        figure.Part("obj").AddFace(head, at + new Vector3(0, -0.3f, 0), new(4.5f, 3.8f));
        // Fins gets the finished head because the women's headband is cut from that shape.
        Fins(figure, head);
        Body(figure);
        Limbs.Arms(figure, plan, outfit.Skin, outfit.Skin, 0.85f, 0.85f, 0.95f);
        Feet(figure);
        figure.Clips = [.. plan.Clips(figure.Bones)];
        figure.Face = new(outfit.Skin, Palette.Ink) { Lashes = woman, EyeGap = 0.58f, EyeHeight = 0.16f, EyeSize = new(0.17f, 0.24f),
            Iris = Palette.Deep, BrowWidth = 0, MouthHeight = -0.4f, MouthWidth = 0.34f };
        return figure;
    }

    void Fins(Figure figure, Clay head)
    {
        var at = plan.HeadAt;
        if (woman)
        {
            // Two fins that hang like plaits.
            foreach (var (letter, side) in TwoLegs.Sides)
            {
                // The bone starts at this point and the fin is turned about it, so both keep the
                // same hinge.
                var root = at + new Vector3(side * 2.2f, 0.6f, -0.5f);
                figure.Bones.Add(letter + "_fin", "head", root, root + new Vector3(side * 3.4f, -2.6f, -1.4f), swing: Swing.Hair);
                figure.Add(Egg(root + new Vector3(side * 1.7f, -1.2f, -0.4f), new(1.3f, 3, 0.5f)).Turned(0, side * 20, side * 34, root)
                    .Fine(0.4f), outfit.Hair, letter + "_fin");
            }
            figure.Add(head.Band(at.Y + 1.15f, at.Y + 1.75f, 0.3f).Fine(0.5f), Palette.Gold, "head");
            // At 1.45, halfway between the headband's edges at 1.15 and 1.75, so it must move with
            // them.
            figure.Add(Ball(at + new Vector3(0, 1.45f, 2.55f), 0.55f), Palette.Snow, "head");
        }
        else
        {
            // The outline of the sail as seen from the side: X runs along the head, from 2.6 at
            // one end to -4.2 at the other, and Y is the height above its middle.
            Vector2[] sail = [new(2.2f, 1.2f), new(2.6f, 3.4f), new(0.4f, 5.2f), new(-1.7f, 5), new(-3.6f, 3.2f), new(-4.2f, 0.2f),
                new(-2.6f, -1.4f), new(-1.2f, 0)];
            // The cutout is made flat at the origin, turned a quarter so that the outline's X lies
            // front to back, and only then moved onto the head. The colour blends from skin at the
            // base to the fin's colour from 3.4 up.
            figure.Add(Cutout(default, 0.8f, 0.35f, sail).Turned(0, -90, 0).Moved(at.X, at.Y, at.Z - 0.2f).Fine(0.4f),
                Paint.Rising(outfit.Skin, at.Y + 1.8f, outfit.Hair, at.Y + 3.4f), "head");
        }
    }

    void Body(Figure figure)
    {
        // The second limb runs from the chest to the middle of the head, so the trunk brings its
        // own neck and is tied to the neck bone as well.
        var trunk = Limb(new(0, 5.6f, -0.2f), plan.Chest + new Vector3(0, 1, 0), 2.4f, 1.8f)
            .With(Limb(plan.Chest, plan.HeadAt, 1.4f, 1.5f), 0.6f);
        figure.Add(trunk, Paint.Fronted(outfit.Skin, Palette.Cream, 0.9f), "root", "chest1", "chest2", "neck");
        var tail = Rope((new(0, 5.2f, -1), 2), (new(0, 3.6f, -4.2f), 1.5f), (new(0, 2.5f, -7), 0.9f));
        figure.Add(tail, outfit.Skin, "root", "tail1", "tail2");
        figure.Add(Egg(new(0, 2.9f, -8.4f), new(0.5f, 1.9f, 1.6f)).Fine(0.42f), outfit.Hair, "tail2");
        // A poncho with a net of cord below it.
        var poncho = Spun(new(0, 0, plan.Stoop * 0.55f), 0.5f, (woman ? 3.3f : 3, woman ? 6.4f : 7.6f), (1.4f, 11.6f));
        figure.Add(poncho, outfit.Cloth, "chest1", "chest2");
        // The trim starts 0.2 above the poncho's lowest point and is 0.9 high for both sexes: 6.4
        // gives 6.6 to 7.5, and 7.6 gives 7.8 to 8.7. Change the heights together.
        figure.Add(poncho.Band(woman ? 6.6f : 7.8f, woman ? 7.5f : 8.7f, 0.32f).Fine(0.52f), outfit.Trim, "chest1", "chest2");
        // Trunk and tail are joined before the belt is cut from them, so it goes round the root of
        // the tail instead of through it.
        figure.Add(trunk.With(tail, 0.5f).Band(4.9f, 6.5f, 0.3f).Fine(0.52f), Palette.Leather, "root", "tail1");
    }

    void Feet(Figure figure)
    {
        foreach (var (letter, side) in TwoLegs.Sides)
        {
            figure.Add(Limb(plan.Hip(side), plan.Foot(side), 1.15f, 0.8f), outfit.Skin, letter + "_leg", letter + "_shin");
            var foot = plan.Foot(side);
            var paddle = Egg(foot + new Vector3(0, -0.35f, 0.9f), new(1.35f, 0.6f, 1.9f));
            // Three toes side by side. The middle one reaches 2.5 forward and the outer ones 2.5 -
            // 0.35 = 2.15, which rounds the front of the foot.
            for (var toe = -1; toe <= 1; toe++)
                paddle = paddle.With(Ball(foot + new Vector3(toe * 0.95f, -0.35f, 2.5f - MathF.Abs(toe) * 0.35f), 0.52f), 0.4f);
            // Cut at height 0 after the toes and ankle are joined, so the whole foot gets one flat
            // sole.
            figure.Add(paddle.With(Ball(foot, 0.85f), 0.5f).Above(0), outfit.Skin, letter + "_foot");
        }
    }
}
